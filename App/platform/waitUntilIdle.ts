/** Not needed on phones, where everything is already loaded. */
export const waitUntilIdle = async (): Promise<void> => {}
