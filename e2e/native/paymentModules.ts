import type { PhoneSystem } from '../../scripts/phoneBuild'
import type { Emit } from './nativeModules'

const PAID = 'Razorpay::PAYMENT_SUCCESS'

/** A payment page on which every payment succeeds at once. The app gets the result as an event. */
export function paymentModules(system: PhoneSystem, settings: Record<string, string>, emit: Emit) {
  const listenedEvents = new Set<string>()
  return {
    RazorpayCustomui: {
      async open({ order_id }: Record<string, string>) {
        const url = new URL('gateway/pay', settings.GATEWAY_SCRIPT_URL)
        await fetch(url, { method: 'POST', body: new URLSearchParams({ payment: order_id }) })
        // On iPhones only events with a listener are sent.
        if (system === 'android' || listenedEvents.has(PAID)) emit(PAID, { razorpay_payment_id: order_id })
      },
    },
    RazorpayEventEmitterCustom: { addListener: (event: string) => void listenedEvents.add(event) },
  }
}
