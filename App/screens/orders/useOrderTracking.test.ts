import { act, renderHook } from '@testing-library/react-native'
import { startAppState } from '../../core/AppContext'
import type { ScreenProps } from '../../core/routes'
import { useOrderTracking } from './useOrderTracking'

jest.mock('../../services/api/makeApiCall', () => ({ makeApiCall: jest.fn(mockSend) }))

/** What the platform says to each path; nothing when the answer is lost. */
let mockAnswers: Record<string, object | undefined>
async function mockSend(
  _: string,
  url: string,
  onSuccess: (reply: object) => void,
  onFailure?: (error: Error) => void,
) {
  const answer = mockAnswers[Object.keys(mockAnswers).find(path => url.includes(path)) ?? '']
  if (answer) onSuccess(answer)
  else onFailure?.(new Error('Network Error'))
}
const orderAt = (deliveryStatus: string) => ({
  status: 1,
  rows: { orderDetails: [{ orderId: '7', orderType: '1', deliveryStatus, riderNo: '9000045501' }] },
})
const beat = () => act(() => jest.advanceTimersByTimeAsync(20_000))

async function follow(answers: typeof mockAnswers) {
  mockAnswers = answers
  startAppState({})
  const props = { route: { params: { orderId: '7' } }, navigation: { isFocused: () => true } }
  const { result } = renderHook(() => useOrderTracking(props as unknown as ScreenProps<'TrackOrder'>))
  await act(() => jest.advanceTimersByTimeAsync(0))
  return result
}

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test.each<[string, object | undefined]>([
  ['no live position', { status: 0 }],
  ['no rider yet', { status: 1, deatils: [], est_time: 0 }],
  ['a lost answer', undefined],
])('an order gets to its end with %s', async (_, getOrderRiderTracking) => {
  const tracking = await follow({ 'client/cart': orderAt('2'), getOrderRiderTracking })
  expect(tracking.current.order?.deliveryStatus).toBe('2')
  mockAnswers['client/cart'] = orderAt('3')
  await beat()
  expect(tracking.current.order?.deliveryStatus).toBe('3')
})

test('a delivery code whose answer was lost is asked for again', async () => {
  const tracking = await follow({ 'client/cart': orderAt('2'), getOrderRiderTracking: { status: 1, est_time: 9 } })
  expect(tracking.current.code).toBe('')
  mockAnswers.getDeliveryOTP = { status: 1, otp: '4821' }
  await beat()
  expect(tracking.current.code).toBe('4821')
})
