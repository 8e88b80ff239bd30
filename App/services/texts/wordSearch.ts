import { similarity } from './similarity'

type Text = string | null | undefined

/** What customers call things that have other names on menus. */
const synonyms = new Map([['coke', 'cola']])

/** A word at least this similar is taken for the typed one with a typing error. */
const MIN_SIMILARITY = 0.6

const toWords = (text: Text): string[] =>
  (text ?? '')
    .toLowerCase()
    .split(/[\s,()]+/)
    .filter(Boolean)

/**
 * Returns the records that match most of the typed words. `textsOf` returns a record's texts by importance: matches in
 * the first text come first.
 */
export function searchByWords<Item>(list: Item[], query: string, textsOf: (item: Item) => Text[]): Item[] {
  const entries = list.map(item => ({ item, texts: textsOf(item).map(toWords) }))
  const knownWords = [...new Set(entries.flatMap(({ texts }) => texts.flat()))]
  const typedWords = toWords(query).map(word => correctWord(synonyms.get(word) ?? word, knownWords))
  const matches = entries.map(({ item, texts }) => {
    const ranks = typedWords.map(word => rankOf(word, texts)).filter(rank => rank >= 0)
    return { item, count: ranks.length, rank: Math.max(...ranks) }
  })
  const bestCount = Math.max(1, ...matches.map(({ count }) => count))
  return matches
    .filter(({ count }) => count === bestCount)
    .sort((a, b) => a.rank - b.rank)
    .map(({ item }) => item)
}

// "cake" matches "cheesecake", but "cola" doesn't match "chocolate".
const matches = (word: string, typed: string) => word.startsWith(typed) || word.endsWith(typed)

/** Returns the index of the first text with the word, or -1. */
const rankOf = (typed: string, texts: string[][]) => texts.findIndex(words => words.some(word => matches(word, typed)))

/** Returns the most similar known word, or the typed one if it matches as it is or resembles none. */
function correctWord(typed: string, knownWords: string[]): string {
  if (knownWords.some(word => matches(word, typed))) return typed
  let best = { word: typed, score: MIN_SIMILARITY }
  for (const known of knownWords) {
    // People rarely mistype the first letter. Without this rule, "lassi" would become "classic".
    if (known[0] !== typed[0]) continue
    // The customer may still be typing, so the beginnings of longer words are compared too.
    for (const word of [known.slice(0, typed.length + 1), known]) {
      const score = similarity(word, typed)
      if (score > best.score) best = { word, score }
    }
  }
  return best.word
}
