import { AppState, NativeEventEmitter, NativeModules } from 'react-native'
import { onForeground } from './appLifecycle'
import { CUSTOMER_LEFT, type LeaveCheckout, type OpenCheckout, type PreloadCheckout } from './paymentSdk.types'

type PaymentModule = { open(options: Record<string, unknown>): void; close(): void }

export const preloadCheckout: PreloadCheckout = () => {}

let leave: (() => void) | undefined
export const leaveCheckout: LeaveCheckout = () => {
  const isWaiting = leave !== undefined
  leave?.()
  return isWaiting
}

/** Uses the gateway's native module directly: its JavaScript wrapper logs all options, including the card number. */
export const openCheckout: OpenCheckout = options =>
  new Promise((resolve, reject) => {
    const sdk: PaymentModule | undefined = NativeModules.RazorpayCustomui
    if (!sdk) return reject({ description: 'This build has no payment module.' })
    // iPhones send the events through a second module, which Android doesn't have.
    const emitter = new NativeEventEmitter(NativeModules.RazorpayEventEmitterCustom)
    const listeners = [
      emitter.addListener('Razorpay::PAYMENT_SUCCESS', result => end(() => resolve(result))),
      emitter.addListener('Razorpay::PAYMENT_ERROR', result => end(() => reject(result))),
    ]
    let stopWaiting = () => {}
    const end = (report: () => void) => {
      leave = undefined
      stopWaiting()
      listeners.forEach(listener => listener.remove())
      report()
    }
    leave = () => {
      // The customer must not pay there for an order that is paid.
      sdk.close()
      end(() => reject(CUSTOMER_LEFT))
    }
    const open = () => {
      stopWaiting()
      sdk.open(options)
    }
    // In the background, Android doesn't open the page, and reports no error: wait until the customer returns.
    if (AppState.currentState === 'background') stopWaiting = onForeground(open)
    else open()
  })
