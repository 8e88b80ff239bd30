import { AppState, type AppStateStatus, DeviceEventEmitter, NativeModules } from 'react-native'
import { leaveCheckout, openCheckout } from './paymentSdk'
import { CUSTOMER_LEFT } from './paymentSdk.types'

const bank = { open: jest.fn(), close: jest.fn() }

beforeEach(() => {
  jest.clearAllMocks()
  NativeModules.RazorpayCustomui = bank
  NativeModules.RazorpayEventEmitterCustom = { addListener: jest.fn(), removeListeners: jest.fn() }
})

test('leaveCheckout closes the page of the bank, whose late result is ignored', async () => {
  const first = openCheckout({ order_id: 'first' })
  expect(leaveCheckout()).toBe(true)
  await expect(first).rejects.toBe(CUSTOMER_LEFT)
  expect(bank.close).toHaveBeenCalledTimes(1)

  DeviceEventEmitter.emit('Razorpay::PAYMENT_SUCCESS', { razorpay_payment_id: 'first' })
  const second = openCheckout({ order_id: 'second' })
  DeviceEventEmitter.emit('Razorpay::PAYMENT_SUCCESS', { razorpay_payment_id: 'second' })
  await expect(second).resolves.toEqual({ razorpay_payment_id: 'second' })
  expect(leaveCheckout()).toBe(false)
  expect(bank.close).toHaveBeenCalledTimes(1)
})

test('openCheckout waits until the customer returns to the app, and opens nothing if they have left the payment', () => {
  const listen = (_: string, listener: (state: AppStateStatus) => void) =>
    DeviceEventEmitter.addListener('appState', listener)
  jest.spyOn(AppState, 'addEventListener').mockImplementation(listen)
  const changeTo = (state: AppStateStatus) => {
    AppState.currentState = state
    DeviceEventEmitter.emit('appState', state)
  }
  changeTo('background')
  openCheckout({ order_id: 'left' }).catch(() => {})
  leaveCheckout()
  void openCheckout({ order_id: 'wanted' })
  expect(bank.open).not.toHaveBeenCalled()
  for (const state of ['active', 'background', 'active'] as const) changeTo(state)
  expect(bank.open.mock.calls).toEqual([[{ order_id: 'wanted' }]])
})
