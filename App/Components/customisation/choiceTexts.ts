/** The description, unless it only repeats the name. */
export const ownDescription = ({ itemName, description }: { itemName?: string; description?: string }) =>
  description?.toLowerCase() === itemName?.toLowerCase() ? undefined : description || undefined

const FOLDED_LENGTH = 22
export const foldedDescription = (description: string) => `${description.slice(0, FOLDED_LENGTH)}... `
