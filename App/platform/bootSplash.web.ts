/** A page has no launch picture. */
export const hideBootSplash = async (): Promise<void> => {}
