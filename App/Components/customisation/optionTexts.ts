/** Returns undefined if the description only repeats the name. */
export const ownDescription = ({ itemName, description }: { itemName?: string; description?: string }) =>
  description?.toLowerCase() === itemName?.toLowerCase() ? undefined : description || undefined
