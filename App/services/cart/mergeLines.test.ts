/*
 * Checks how the device's lines are combined with the server's after a request whose outcome is
 * unknown. Lines are written as short texts, built into units and turned back into texts to
 * compare them.
 */
import type { CartLine } from '../../records/cart'
import { choicesOf } from './cartLines'
import { mergeLines } from './mergeLines'

/** "pizza corn" is a pizza with corn. */
function unit(text: string) {
  const [itemId, ...options] = text.split(' ')
  return { itemId, subItems: options.map(option => ({ itemId: option })) }
}
const nameOf = (line: CartLine) => `${line.itemId} ${choicesOf(line)}`.trim()
const unsent = (lines: CartLine[]) => lines.filter(line => !line.isItemAddedToCart)
const known = (text: string): CartLine => ({ ...unit(text), isItemAddedToCart: true })

/**
 * The lists are what the device knew to be on the server, what it sent, what the server now holds
 * and what must be sent again.
 */
type Case = [name: string, known: string[], sent: string[], onServer: string[], toSend: string[]]
// Known lines claim their server units first. With one cake known and one sent, a single cake on
// the server leaves the sent one to send again; two cakes cover both.
test.each<Case>([
  ['the request was lost', [], ['cake', 'cake'], [], ['cake', 'cake']],
  ['only the reply was lost', [], ['cake', 'cake'], ['cake', 'cake'], []],
  ['an item that was there before, request lost', ['cake'], ['cake'], ['cake'], ['cake']],
  ['an item that was there before, reply lost', ['cake'], ['cake'], ['cake', 'cake'], []],
  ['an item with other choices, request lost', ['pizza corn'], ['pizza olives'], ['pizza corn'], ['pizza olives']],
  ['its twin was removed on another phone', ['pizza corn'], ['pizza olives'], ['pizza olives'], []],
  ['its twin was added on another phone', [], ['pizza olives'], ['pizza corn'], ['pizza olives']],
  ['the other items were removed meanwhile', ['cake', 'cola'], ['cake'], ['cake'], ['cake']],
])('after a minute without a reply, %s', (_, knownLines, sent, onServer, toSend) => {
  // A minute is well past the 5 seconds in which a request can still arrive, so unmatched lines
  // count as lost and drop their sentAt.
  const sentAt = Date.now() - 60_000
  const lines = [...knownLines.map(known), ...sent.map(text => ({ ...unit(text), sentAt }))]
  const merged = mergeLines(lines, onServer.map(unit), '9')
  expect(merged.map(nameOf)).toEqual([...onServer, ...toSend])
  expect(unsent(merged).map(({ sentAt }) => sentAt)).toEqual(toSend.map(() => undefined))
})

test('lines sent a moment ago stay in doubt until the server has them', () => {
  // One second is within that time, so the line keeps its sentAt.
  const sentAt = Date.now() - 1000
  const merged = mergeLines([{ ...unit('cake'), sentAt }], [], '')
  expect(merged).toMatchObject([{ itemId: 'cake', sentAt }])
  // The second merge finds the cake on the server, which settles the doubt without adding a second
  // one.
  expect(unsent(mergeLines(merged, [unit('cake')], '9'))).toEqual([])
})

test('items that a promo code gives away are not among the device’s lines', () => {
  const merged = mergeLines([known('cake')], [unit('cake'), { ...unit('cake'), freeItems: '1' }], '9')
  expect(merged.map(nameOf)).toEqual(['cake'])
})
