import { act, renderHook } from '@testing-library/react-native'
import { resetAppState } from '../../core/AppContext'
import { bookTable } from './bookTable'
import { useReservation } from './useReservation'

jest.mock('./bookTable', () => ({ bookTable: jest.fn(async () => ({ isBooked: false })) }))

const evening = new Date('2026-03-09T18:00:00+05:30')
beforeEach(() => jest.useFakeTimers({ now: evening }))
afterEach(() => jest.useRealTimers())

/** Chooses eight o'clock on one of the offered days, and leaves the page open until the next morning. */
async function chooseAndSleep(label: string) {
  resetAppState({
    currentStoreData: {
      id: '422',
      onlineOrdersStartHours: 11,
      onlineOrdersStartMins: 0,
      onlineOrdersEndHours: 23,
      onlineOrdersEndMins: 0,
    },
  })
  const { result } = renderHook(() => useReservation({ isFocused: () => true } as never))
  act(() => result.current.chooseDate(result.current.dates.find(date => date.label === label)!))
  act(() => result.current.setTime('08:00 PM'))
  act(() => result.current.openConfirmation())
  expect(result.current.isConfirming).toBe(true)
  jest.setSystemTime(new Date('2026-03-10T09:00:00+05:30'))
  await act(async () => void (await jest.advanceTimersByTimeAsync(60_000)))
  return result
}

test('a table for tomorrow is reserved for the same day after midnight, which is then today', async () => {
  const page = await chooseAndSleep('Tomorrow')
  expect([page.current.date.label, page.current.date.text]).toEqual(['Today', '10 March'])
  await act(async () => page.current.book())
  expect(bookTable).toHaveBeenCalledWith('2026-03-10 20:00', 1)
})

test('if the chosen day has passed, the customer has to choose a time again', async () => {
  const page = await chooseAndSleep('Today')
  expect(page.current).toMatchObject({ time: undefined, isConfirming: false, canBook: false })
  expect(page.current.date.text).toBe('10 March')
})
