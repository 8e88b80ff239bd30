/** Web pages have no splash image. */
export const hideBootSplash = async (): Promise<void> => {}
