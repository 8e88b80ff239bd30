import { getAppState, resetAppState } from '../../core/AppContext'
import type { CartLine } from '../../records/cart'
import { choicesOf, replaceLines } from './cartLines'
import { isServerCartKnown, mergeServerLines, unsentLines } from './serverCart'

/** "pizza corn" is a pizza with corn. */
function unit(text: string) {
  const [itemId, ...parts] = text.split(' ')
  return { itemId, subItems: parts.map(part => ({ itemId: part })) }
}
const nameOf = (line: CartLine) => `${line.itemId} ${choicesOf(line)}`.trim()
const MINUTE = 60_000

type Case = [name: string, known: string[], sent: string[], onPlatform: string[], toSend: string[]]
test.each<Case>([
  ['a request that was lost on its way', [], ['cake', 'cake'], [], ['cake', 'cake']],
  ['one whose answer was lost', [], ['cake', 'cake'], ['cake', 'cake'], []],
  ['a dish that was there before: lost', ['cake'], ['cake'], ['cake'], ['cake']],
  ['a dish that was there before: arrived', ['cake'], ['cake'], ['cake', 'cake'], []],
  ['a dish with other choices: lost', ['pizza corn'], ['pizza olives'], ['pizza corn'], ['pizza olives']],
  ['its twin has gone on another phone', ['pizza corn'], ['pizza olives'], ['pizza olives'], []],
  ['its twin has come from another phone', [], ['pizza olives'], ['pizza corn'], ['pizza olives']],
  ['the other dishes have gone meanwhile', ['cake', 'cola'], ['cake'], ['cake'], ['cake']],
])('%s', (_, known, sent, onPlatform, toSend) => {
  resetAppState()
  const sentAt = Date.now() - MINUTE
  void replaceLines([
    ...known.map(text => ({ ...unit(text), isItemAddedToCart: true })),
    ...sent.map(text => ({ ...unit(text), sentAt })),
  ])
  expect(isServerCartKnown()).toBe(false)
  mergeServerLines(onPlatform.map(unit), '9')
  expect(unsentLines().map(nameOf)).toEqual(toSend)
  expect(getAppState().addedMenuItems.map(nameOf)).toEqual([...onPlatform, ...toSend])
  expect(isServerCartKnown()).toBe(true)
})

test('a request of a moment ago may still arrive: its lines wait for another look', () => {
  resetAppState()
  void replaceLines([{ ...unit('cake'), sentAt: Date.now() - 1000 }])
  mergeServerLines([], '')
  expect([unsentLines().length, isServerCartKnown()]).toEqual([1, false])
  mergeServerLines([unit('cake')], '9')
  expect([unsentLines().length, isServerCartKnown()]).toEqual([0, true])
})
