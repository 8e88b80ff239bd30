import type { ScrollView } from 'react-native'
import { keepRowsInPlace } from './keepRowsInPlace'

// On phones `onResize` does nothing.
jest.mock('../platform/onResize', () => ({ onResize: () => () => {} }))

const HEADER_HEIGHT = 56.38095
const ROW_HEIGHT = 100.190475
const rowCount = 40

/** A list on Android, where React Native adds positions up as 32-bit numbers. */
function openList() {
  const list = { scrollTop: 1500, rowsAbove: 0, isHidden: false }
  const topOf = (offset: number) => ({
    top: list.isHidden ? 0 : Math.fround(Math.fround(offset - list.scrollTop) + HEADER_HEIGHT),
  })
  const children = Array.from({ length: rowCount }, (_, index) => ({
    get clientHeight() {
      return list.isHidden ? 0 : ROW_HEIGHT
    },
    getBoundingClientRect: () => topOf((index + list.rowsAbove) * ROW_HEIGHT),
  }))
  const content = { children, getBoundingClientRect: () => topOf(0) }
  const viewport = {
    clientHeight: 800,
    lastElementChild: content,
    get scrollTop() {
      return list.scrollTop
    },
  }
  const scrollTo = jest.fn(({ y }: { y: number }) => void (list.scrollTop = y))
  return { list, scrollTo, scroll: { getNativeScrollRef: () => viewport, scrollTo } as unknown as ScrollView }
}

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('keepRowsInPlace scrolls when a row appears above, but not while the customer scrolls', () => {
  const { list, scroll, scrollTo } = openList()
  keepRowsInPlace(scroll, false)
  for (let frame = 0; frame < 20; frame++) {
    list.scrollTop += 7.619
    jest.advanceTimersByTime(16)
  }
  expect(scrollTo).not.toHaveBeenCalled()

  const position = list.scrollTop
  list.rowsAbove = 1
  jest.advanceTimersByTime(16)
  expect(list.scrollTop).toBeCloseTo(position + ROW_HEIGHT, 2)
  jest.advanceTimersByTime(1000)
  expect([scrollTo.mock.calls.length, jest.getTimerCount()]).toEqual([1, 0])
})

test('keepRowsInPlace doesn’t scroll a list whose tab is hidden meanwhile', () => {
  const { list, scroll, scrollTo } = openList()
  keepRowsInPlace(scroll, false)
  list.isHidden = true
  jest.advanceTimersByTime(1000)
  expect(scrollTo).not.toHaveBeenCalled()
})
