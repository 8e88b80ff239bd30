/*
 * Runs the rating hook against a fake server and a fake clock. The helper rate opens the screen,
 * gives the same stars to food and app and presses submit twice; the tests then move the clock
 * past the two seconds for which the result is shown, or close the result themselves. They count
 * the requests and the calls to go back, since doing either twice is the main risk.
 */
import { act, renderHook } from '@testing-library/react-native'
import { getAppState, resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { showFailure } from '../../platform/toasts'
import { fakeServer, LOST } from '../../services/api/fakeServer'
import { askForStoreReview } from './askForAppReview'
import { useOrderRating } from './useOrderRating'

jest.mock('../../platform/toasts', () => ({ showFailure: jest.fn(), showToast: jest.fn() }))
// Goes on at once, as if the review dialog had been answered, so that the way back can be
// observed.
jest.mock('./askForAppReview', () => ({ askForStoreReview: jest.fn(async (goOn: () => void) => goOn()) }))
// Jest moves these mocks above the imports, so the fake has to be loaded inside the factory.
jest.mock('../../services/api/makeApiCall', () => jest.requireActual('../../services/api/fakeServer'))
const goBack = jest.spyOn(NavigationService, 'goBack').mockImplementation(() => {})

const sentCount = () => fakeServer.sent('submitRating').length
const isFocused = jest.fn(() => true)
/**
 * Both presses happen before React can render again, so state alone couldn't stop the second one.
 */
const submit = (rating: { current: ReturnType<typeof useOrderRating> }) =>
  act(async () => {
    rating.current.submit()
    rating.current.submit()
    await jest.advanceTimersByTimeAsync(0)
  })

async function rate(stars: number) {
  resetAppState({})
  const pastOrderDetails = { orderId: 7, orderType: '2', pastStoreDataRequired: false }
  const props = { route: { params: { pastOrderDetails } }, navigation: { isFocused } }
  const { result } = renderHook(() => useOrderRating(props as unknown as ScreenProps<'RateOrderScreen'>))
  // Lets the request for an earlier rating finish first, so that its reply can't interfere with
  // the stars given below.
  await act(() => jest.advanceTimersByTimeAsync(0))
  act(() => {
    result.current.rate('food', stars)
    result.current.rate('app', stars)
  })
  await submit(result)
  return result
}

beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
  fakeServer.planReply('', {})
  fakeServer.planReply('submitRating', { status: 1, msg: 'Thank you' })
})
afterEach(() => jest.useRealTimers())

test('two presses send one rating; its result is shown before the store review and the way back', async () => {
  await rate(4)
  // At this moment the result is still showing: one request is out, and nothing has gone back.
  expect([sentCount(), goBack.mock.calls.length]).toEqual([1, 0])
  await act(() => jest.advanceTimersByTimeAsync(2000))
  expect(askForStoreReview).toHaveBeenCalledTimes(1)
  expect(goBack).toHaveBeenCalledTimes(1)
  expect(getAppState()).toMatchObject({ refreshPastOrders: true, refreshHome: true })
})

test('closing the result twice goes back once, without waiting for the timer', async () => {
  // Three stars average exactly 3, which is not enough to be asked for a review.
  const rating = await rate(3)
  act(() => rating.current.closeResult())
  act(() => rating.current.closeResult())
  await act(() => jest.advanceTimersByTimeAsync(2000))
  expect(goBack).toHaveBeenCalledTimes(1)
  expect(askForStoreReview).not.toHaveBeenCalled()
})

test('if the customer has opened another screen, the app neither asks for a review nor goes back', async () => {
  await rate(5)
  isFocused.mockReturnValue(false)
  await act(() => jest.advanceTimersByTimeAsync(2000))
  // Has to be restored by hand, because clearAllMocks forgets the calls but keeps the return
  // value.
  isFocused.mockReturnValue(true)
  expect(askForStoreReview).not.toHaveBeenCalled()
  expect(goBack).not.toHaveBeenCalled()
  expect(getAppState().refreshPastOrders).toBe(true)
})

// The last column counts failure toasts: a refusal has a reply to show as the result, a lost one
// has nothing but the toast.
test.each([
  ['refused', { status: 0, msg: 'Too early' }, 0],
  ['lost', LOST, 1],
])('a rating that was %s can be sent again', async (_, reply, toasts) => {
  fakeServer.planReply('submitRating', reply)
  const rating = await rate(5)
  expect(showFailure).toHaveBeenCalledTimes(toasts)
  await act(() => jest.advanceTimersByTimeAsync(2000))
  expect(rating.current).toMatchObject({ isReadOnly: false, ratings: { food: 5, app: 5 } })
  await submit(rating)
  // Two attempts with two presses each still make only two requests, and the stars survive the
  // failure.
  expect(sentCount()).toBe(2)
  expect(goBack).not.toHaveBeenCalled()
})
