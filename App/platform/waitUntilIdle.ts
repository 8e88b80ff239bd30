/** Phones have everything at hand: there is nothing to wait for. */
export const waitUntilIdle = async (): Promise<void> => {}
