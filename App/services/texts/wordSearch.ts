import { similarity } from './similarity'

type Text = string | null | undefined

/** What customers call things that can have other names on menus. */
const synonyms = new Map([
  ['coke', 'cola'],
  ['combo', 'meal'],
  ['combos', 'meal'],
])

/** A word at least this similar is taken for the typed one with a typing error. */
const MIN_SIMILARITY = 0.6

/** Shorter words are part of unrelated ones, such as "egg" of "veggie". */
const MIN_PART_LENGTH = 4

const toWords = (text: Text): string[] =>
  (text ?? '')
    .toLowerCase()
    .split(/[\s,()]+/)
    // Drops "&" and "-", but not words in Indian letters.
    .filter(word => /[a-z0-9\u0080-\uffff]/.test(word))

type Entry<Item> = { item: Item; /** The words of each text */ texts: string[][] }
type Matches = (word: string, typed: string) => boolean

/**
 * Returns the records that match most of the typed words. `textsOf` returns a record's texts by importance, its name
 * first: matches in the name come first.
 */
export function searchByWords<Item>(list: Item[], query: string, textsOf: (item: Item) => Text[]): Item[] {
  const entries = list.map(item => ({ item, texts: textsOf(item).map(toWords) }))
  const knownWords = [...new Set(entries.flatMap(({ texts }) => texts.flat()))]
  const typedWords = toWords(query)
  const correctedWords = typedWords.map(word => correctWord(word, knownWords))
  const found = findBest(entries, correctedWords, startsOrEnds)
  if (found.length > 0) return found
  const names = entries.map(({ item, texts }) => ({ item, texts: texts.slice(0, 1) }))
  return findBest(names, typedWords, contains)
}

function findBest<Item>(entries: Entry<Item>[], typedWords: string[], matches: Matches): Item[] {
  const results = entries.map(({ item, texts }) => {
    const ranks = typedWords
      .map(typed => texts.findIndex(words => words.some(word => matches(word, typed))))
      .filter(rank => rank >= 0)
    return { item, count: ranks.length, rank: Math.max(...ranks) }
  })
  const bestCount = Math.max(1, ...results.map(({ count }) => count))
  return results
    .filter(({ count }) => count === bestCount)
    .sort((a, b) => a.rank - b.rank)
    .map(({ item }) => item)
}

// "cake" matches "cheesecake", but "cola" doesn't match "chocolate".
const startsOrEnds: Matches = (word, typed) => word.startsWith(typed) || word.endsWith(typed)

const contains: Matches = (word, part) => part.length >= MIN_PART_LENGTH && word.includes(part)

/** Returns the known word that the customer probably means, or the typed one if it matches or resembles none. */
function correctWord(typed: string, knownWords: string[]): string {
  const isKnown = (text: string) => knownWords.some(word => startsOrEnds(word, text))
  if (isKnown(typed)) return typed
  const synonym = synonyms.get(typed)
  if (synonym && isKnown(synonym)) return synonym
  let best = { word: '', score: MIN_SIMILARITY }
  for (const known of knownWords) {
    // People rarely mistype the first letter: "lassi" means neither "classic" nor the "l" of litres.
    if (known[0] !== typed[0] || known.length < 3) continue
    // The customer may still be typing, so the beginnings of longer words are compared too.
    for (const word of [known.slice(0, typed.length + 1), known]) {
      const score = similarity(word, typed)
      if (score > best.score) best = { word, score }
    }
  }
  // "milkshake" contains "shake".
  return best.word || (knownWords.find(known => contains(typed, known)) ?? typed)
}
