/*
 * Tests how an open order is followed: polling, reloading after messages, rider changes, banners,
 * the delivery code and manual refreshes. The helper follow plans the server's replies, opens the
 * hook and lets its first requests finish. Each test then plans other replies, moves a fake clock
 * or triggers a refresh, and looks at the hook's result or at the number of requests sent.
 */
import { act, renderHook } from '@testing-library/react-native'
import { resetAppState } from '../../core/AppContext'
import type { ScreenProps } from '../../core/routes'
import { isInForeground } from '../../platform/appLifecycle'
import { showFailure } from '../../platform/toasts'
import { fakeServer, LOST, NEVER } from '../../services/api/fakeServer'
import { reportOrderChange } from '../../services/orders/orderChanges'
import { useOrderTracking } from './useOrderTracking'

jest.mock('../../platform/toasts', () => ({ showFailure: jest.fn() }))
jest.mock('../../services/api/makeApiCall', () => jest.requireActual('../../services/api/fakeServer'))

/**
 * The reply to an order request, with one delivery that differs between tests only in its status.
 */
const orderAt = (deliveryStatus: string) => ({
  status: 1,
  rows: { orderDetails: [{ orderId: '7', orderType: '1', deliveryStatus, riderNo: '9000045501' }] },
})
/**
 * Twenty seconds are enough for the next poll to start and its planned replies to arrive.
 */
const waitForPoll = () => act(() => jest.advanceTimersByTimeAsync(20_000))

async function follow(replies: Record<string, unknown>) {
  // Requests that a test doesn't name are lost. This comes first so that the replies planned below
  // take precedence.
  fakeServer.planReply('', LOST)
  for (const [path, reply] of Object.entries(replies)) fakeServer.planReply(path, reply)
  resetAppState({})
  const props = { route: { params: { orderId: '7' } }, navigation: { isFocused: () => true } }
  const { result } = renderHook(() => useOrderTracking(props as unknown as ScreenProps<'TrackOrder'>))
  // Moves no time, but lets the replies to the first requests reach the hook.
  await act(() => jest.advanceTimersByTimeAsync(0))
  return result
}

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

// None of these rider replies gives an arrival time, and none may end the polling: the order must
// still go from dispatched, 2, to delivered, 3.
test.each<[string, unknown]>([
  ['no live position', { status: 0 }],
  ['no rider yet', { status: 1, deatils: [], est_time: 0 }],
  ['a lost reply', LOST],
])('an order is followed until it is delivered if the rider request brings %s', async (_, getOrderRiderTracking) => {
  const tracking = await follow({ 'client/cart': orderAt('2'), getOrderRiderTracking })
  expect(tracking.current.order?.deliveryStatus).toBe('2')
  fakeServer.planReply('client/cart', orderAt('3'))
  await waitForPoll()
  expect(tracking.current.order?.deliveryStatus).toBe('3')
})

// The rider's name changes before the order has the matching number. The first reload is lost and
// the old number stays; the second poll tries again and brings the new one.
test('if another rider takes over, the order is loaded until it has the number of the new one', async () => {
  const rideOf = (firstName: string) => ({
    status: 1,
    deatils: [{ firstName, lastname: 'Shaikh', deliveryStatus: '2' }],
  })
  const tracking = await follow({ 'client/cart': orderAt('2'), getOrderRiderTracking: rideOf('Ganesh') })
  const [order] = orderAt('2').rows.orderDetails
  const withSalim = { status: 1, rows: { orderDetails: [{ ...order, riderNo: '9000045502' }] } }
  fakeServer.planReply('getOrderRiderTracking', rideOf('Salim'))
  fakeServer.planReply('client/cart', LOST, withSalim)
  await waitForPoll()
  expect(tracking.current.order?.riderNo).toBe('9000045501')
  await waitForPoll()
  expect(tracking.current.order?.riderNo).toBe('9000045502')
  const requestCount = fakeServer.sent('client/cart').length
  await waitForPoll()
  // Now that rider and number agree, a further poll must not load the order again.
  expect(fakeServer.sent('client/cart')).toHaveLength(requestCount)
})

test('a delivered order is loaded again, once, after a message about it: the outlet can have corrected it', async () => {
  const tracking = await follow({ 'client/cart': orderAt('3') })
  fakeServer.planReply('client/cart', orderAt('4'))
  await act(async () => reportOrderChange())
  expect(tracking.current.order?.deliveryStatus).toBe('4')
  // One request from opening the screen and one from the message. The status changes from
  // delivered to rejected, so even a final status may be replaced.
  expect(fakeServer.sent('client/cart')).toHaveLength(2)
})

test('a rider request that never ends doesn’t stop the polling of the order', async () => {
  const tracking = await follow({ 'client/cart': orderAt('2'), getOrderRiderTracking: NEVER })
  fakeServer.planReply('client/cart', orderAt('3'))
  // Two polls pass with the rider request still open; the order must have been loaded in the
  // meantime.
  await waitForPoll()
  await waitForPoll()
  expect(tracking.current.order?.deliveryStatus).toBe('3')
})

test('banners stay on the screen if a later reply has none', async () => {
  const banner = { id: '901', action_type: '1' }
  const first = orderAt('1')
  const tracking = await follow({
    'client/cart': { ...first, rows: { ...first.rows, post_order_widgets: { feed: [banner] } } },
  })
  // This reply has no widgets at all, and the banner from the first one has to survive it.
  fakeServer.planReply('client/cart', orderAt('7'))
  await act(async () => tracking.current.refresh())
  expect(tracking.current.order?.deliveryStatus).toBe('7')
  expect(tracking.current.banners).toEqual([banner])
})

test('a failed refresh shows a message only if the customer has pressed the button', async () => {
  const tracking = await follow({ 'client/cart': orderAt('1') })
  fakeServer.planReply('', LOST)
  // A poll that fails stays silent, as the customer didn't ask for it.
  await waitForPoll()
  expect(showFailure).not.toHaveBeenCalled()
  await act(async () => tracking.current.refresh())
  expect(showFailure).toHaveBeenCalledTimes(1)
  // The indicator must also stop after a failure.
  expect(tracking.current.isRefreshing).toBe(false)
})

// Minutes become text. A negative time is raised to "0", which means arriving, whereas a plain 0
// from the server means that no time is known and gives empty text.
test.each([
  ['12', '12'],
  [-3, '0'],
  [0, ''],
])('if the server sends %j minutes, the rider arrives in "%s"', async (est_time, eta) => {
  const tracking = await follow({ 'client/cart': orderAt('2'), getOrderRiderTracking: { status: 1, est_time } })
  expect(tracking.current.facts?.eta).toBe(eta)
})

test('the delivery code is requested again after a lost reply', async () => {
  const tracking = await follow({ 'client/cart': orderAt('2'), getOrderRiderTracking: { status: 1, est_time: 9 } })
  // The first request for the code was lost, as no reply was planned for it; the next poll has to
  // ask again by itself.
  expect(tracking.current.deliveryCode).toBe('')
  fakeServer.planReply('getDeliveryOTP', { status: 1, otp: '4821' })
  await waitForPoll()
  expect(tracking.current.deliveryCode).toBe('4821')
})

test('nothing is requested while the app is in the background', async () => {
  await follow({ 'client/cart': orderAt('1') })
  const requestCount = fakeServer.sent().length
  // Polling must pause while this is false and go on by itself once it is true again, without the
  // screen being reopened.
  jest.mocked(isInForeground).mockReturnValue(false)
  await waitForPoll()
  expect(fakeServer.sent()).toHaveLength(requestCount)
  jest.mocked(isInForeground).mockReturnValue(true)
  await waitForPoll()
  expect(fakeServer.sent().length).toBeGreaterThan(requestCount)
})
