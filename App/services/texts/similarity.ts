type Text = string | null | undefined

/** Ignores upper and lower case. 1 means equal, 0 means nothing in common. */
export function similarity(value: Text, query: Text): number {
  if (!value || !query) return 0
  const [a, b] = [value.toLowerCase(), query.toLowerCase()]
  if (a === b) return 1
  if (a.includes(b) || b.includes(a)) return 0.8
  return 1 - levenshteinDistance(a, b) / Math.max(a.length, b.length)
}

/** Returns how many letters must be added, removed or replaced to turn one text into the other. */
function levenshteinDistance(a: string, b: string): number {
  // `row[j]` is the distance between the first i letters of `a` and the first j letters of `b`.
  let row = Array.from({ length: b.length + 1 }, (_, j) => j)
  for (let i = 1; i <= a.length; i++) {
    const next = [i]
    for (let j = 1; j <= b.length; j++)
      next.push(Math.min(row[j] + 1, next[j - 1] + 1, row[j - 1] + (a[i - 1] === b[j - 1] ? 0 : 1)))
    row = next
  }
  return row[b.length]
}
