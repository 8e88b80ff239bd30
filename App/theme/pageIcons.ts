/** Phones have all images in the app. */
export const pageIcons = {}
