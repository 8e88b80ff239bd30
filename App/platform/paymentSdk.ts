import { NativeEventEmitter, NativeModules } from 'react-native'
import type { CheckoutError, LeaveCheckout, OpenCheckout } from './paymentSdk.types'

type PaymentModule = { open(options: Record<string, unknown>): void }

let leave: (() => void) | undefined
export const leaveCheckout: LeaveCheckout = () => {
  const isWaiting = leave !== undefined
  leave?.()
  return isWaiting
}

/**
 * Talks to the provider's phone module itself: the wrapper that comes with it writes every option to the console, the
 * card's number among them.
 */
export const openCheckout: OpenCheckout = options =>
  new Promise((resolve, reject) => {
    const { RazorpayCustomui: sdk, RazorpayEventEmitterCustom: events } = NativeModules
    if (!sdk || !events) return reject({ description: 'This build has no payment module.' })
    const emitter = new NativeEventEmitter(events)
    const listeners = [
      emitter.addListener('Razorpay::PAYMENT_SUCCESS', answer => end(() => resolve(answer))),
      emitter.addListener('Razorpay::PAYMENT_ERROR', answer => end(() => reject(answer))),
    ]
    const end = (answer: () => void) => {
      leave = undefined
      listeners.forEach(listener => listener.remove())
      answer()
    }
    leave = () => end(() => reject({ description: 'The customer went back.' } satisfies CheckoutError))
    ;(sdk as PaymentModule).open(options)
  })
