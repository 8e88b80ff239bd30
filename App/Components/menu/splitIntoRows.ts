/** Returns two rows for four or more entries. The first row is the longer one. */
export function splitIntoRows<Entry>(entries: Entry[]): Entry[][] {
  if (entries.length < 4) return [entries]
  const middle = Math.ceil(entries.length / 2)
  return [entries.slice(0, middle), entries.slice(middle)]
}
