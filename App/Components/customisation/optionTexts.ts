/** The description, unless it only repeats the name. */
export const ownDescription = ({ itemName, description }: { itemName?: string; description?: string }) =>
  description?.toLowerCase() === itemName?.toLowerCase() ? undefined : description || undefined

const COLLAPSED_LENGTH = 22
export const collapsedDescription = (description: string) => `${description.slice(0, COLLAPSED_LENGTH)}... `
