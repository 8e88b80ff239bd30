import { decimal, isOn, sameId, wholeNumber } from './readers'

test.each([
  ['12', 12, true],
  [0, '0', true],
  ['12', '012', false],
  [null, undefined, false],
  [undefined, undefined, false],
  ['null', null, false],
])('sameId(%p, %p) is %p', (a, b, same) => {
  expect(sameId(a, b)).toBe(same)
  expect(sameId(b, a)).toBe(same)
})

test.each([
  ['1', true],
  [1, true],
  ['0', false],
  ['11', false],
  ['', false],
  [null, false],
  [undefined, false],
])('isOn(%p) is %p', (flag, on) => expect(isOn(flag)).toBe(on))

test.each([
  ['249.50', 249, 249.5],
  ['45 mins', 45, 45],
  [12.75, 12, 12.75],
  ['', 0, 0],
  ['N/A', 0, 0],
  [null, 0, 0],
  [undefined, 0, 0],
])('wholeNumber(%p) is %p, decimal is %p', (value, whole, exact) => {
  expect(wholeNumber(value)).toBe(whole)
  expect(decimal(value)).toBe(exact)
})
