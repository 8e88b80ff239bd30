import type { PhoneSystem } from '../../scripts/phoneBuild'
import type { Tell } from './nativeModules'

const PAID = 'Razorpay::PAYMENT_SUCCESS'

/** The provider's page, on which every customer pays at once. The app hears of it by an event. */
export function paymentModules(system: PhoneSystem, settings: Record<string, string>, tell: Tell) {
  const awaited = new Set<string>()
  return {
    RazorpayCustomui: {
      async open({ order_id }: Record<string, string>) {
        const address = new URL('gateway/pay', settings.GATEWAY_SCRIPT_URL)
        await fetch(address, { method: 'POST', body: new URLSearchParams({ payment: order_id }) })
        // An iPhone's module tells only what was asked for.
        if (system === 'android' || awaited.has(PAID)) tell(PAID, { razorpay_payment_id: order_id })
      },
    },
    RazorpayEventEmitterCustom: { addListener: (event: string) => void awaited.add(event) },
  }
}
