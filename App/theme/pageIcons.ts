/** Phones have all pictures at hand. */
export const pageIcons = {}
