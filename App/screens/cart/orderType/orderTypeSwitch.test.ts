import { ORDER_TYPES } from '../../../config/brand'
import { getAppState, resetAppState } from '../../../core/AppContext'
import { fakeServer, LOST } from '../../../services/api/fakeServer'
import { clearOrdering } from '../../../services/cart/clearOrdering'
import { cartSync } from '../../../services/cart/cartSync'
import { locateCustomer, type LocateProblem } from '../../../services/outlets/locateCustomer'
import { chooseOrderType } from '../../../services/outlets/orderTypes'
import { saveUserData } from '../../../services/storage/storageHelpers'
import { createCart } from '../cartState'
import { forceInCar, switchOrderType } from './orderTypeSwitch'
import { updateCart } from '../order/updateCart'
import { showEachReply } from '../order/showOrder'

jest.mock('../../../services/api/makeApiCall', () => jest.requireActual('../../../services/api/fakeServer'))
jest.mock('../../../services/outlets/locateCustomer')
jest.mock('../../../platform/toasts')
const { DELIVERY, SELP_PICKUP, IN_CAR } = ORDER_TYPES

let stopFollowing = () => {}
function cartFor(orderType: number) {
  stopFollowing()
  const cart = createCart({})
  stopFollowing = showEachReply(cart)
  cart.set({ orderType, rows: { orderDetails: [{ inCarOrders: '1', onlineOrdersSelfPickup: '1' }] } })
  return cart
}
beforeEach(async () => {
  await saveUserData({ token: 'secret' })
  resetAppState()
  jest.useFakeTimers()
  fakeServer.planReply('client', LOST)
})
afterEach(() => jest.useRealTimers())

test.each<[string, LocateProblem, number, boolean, number]>([
  ['chosen, access to the location denied: the order type stays', 'denied', SELP_PICKUP, false, SELP_PICKUP],
  ['chosen, location services off: the order type stays', 'off', SELP_PICKUP, false, SELP_PICKUP],
  ['chosen, no position found: it becomes a delivery', 'TIMEOUT', SELP_PICKUP, false, DELIVERY],
  ['by the saved type, access to the location denied: it becomes a delivery', 'blocked', IN_CAR, true, DELIVERY],
  ['by the saved type, no position found: it stays', 'UNAVAILABLE', IN_CAR, true, IN_CAR],
])('an in-car order %s', async (_, problem, orderType, isForced, result) => {
  jest.mocked(locateCustomer).mockResolvedValue(problem)
  const cart = cartFor(orderType)
  if (isForced) forceInCar(cart)
  else void switchOrderType(cart, IN_CAR)
  await jest.advanceTimersByTimeAsync(600)
  expect([cart.state.orderType, cart.state.isBusy]).toEqual([result, false])
  expect(getAppState().refreshHome).toBe(isForced && result === DELIVERY)
})

test('the car’s position is sent only with the in-car order it was taken for', async () => {
  jest.mocked(locateCustomer).mockResolvedValue({ latitude: 18.5, longitude: 73.8 } as never)
  const latitudeSentFor = async (orderType: number) => {
    await chooseOrderType(orderType)
    await updateCart(cartFor(orderType))
    return fakeServer.sent('client/cart').at(-1)!.fields.latitude
  }
  const cart = cartFor(SELP_PICKUP)
  await switchOrderType(cart, IN_CAR)
  expect(cart.state.orderType).toBe(IN_CAR)
  expect([await latitudeSentFor(DELIVERY), await latitudeSentFor(IN_CAR)]).toEqual(['', '18.5'])
  clearOrdering(['lines'])
  expect(await latitudeSentFor(IN_CAR)).toBe('')
})

test('the customer is asked for the location once, even if only in-car is open', async () => {
  jest.mocked(locateCustomer).mockClear().mockResolvedValue('blocked')
  const cart = cartFor(IN_CAR)
  const rows = { orderDetails: [{ orderId: '9', inCarOrders: '1' }], orderItemDetails: [{ itemId: '1', qty: '1' }] }
  forceInCar(cart)
  await jest.advanceTimersByTimeAsync(600)
  cartSync.set({ reply: { status: 1, rows } })
  await jest.advanceTimersByTimeAsync(5000)
  expect(locateCustomer).toHaveBeenCalledTimes(1)
  expect(cart.state.overlay).toEqual({ kind: 'orderType' })
})
