/** From four on they stand in two rows; the upper one is the longer. */
export function splitIntoRows<Entry>(entries: Entry[]): Entry[][] {
  if (entries.length < 4) return [entries]
  const middle = Math.ceil(entries.length / 2)
  return [entries.slice(0, middle), entries.slice(middle)]
}
