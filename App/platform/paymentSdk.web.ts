import { buildSetting } from '../config/buildSettings'
import { onBackPress } from './backButton'
import type { CheckoutError, OpenCheckout } from './paymentSdk.types'

type Checkout = {
  on(event: 'payment.success' | 'payment.error', listener: (answer: unknown) => void): void
  createPayment(options: Record<string, unknown>): void
}
type Provider = new (options: { key: unknown }) => Checkout

let loading: Promise<Provider> | undefined

function loadProvider(): Promise<Provider> {
  loading ??= new Promise<Provider>((resolve, reject) => {
    const script = document.createElement('script')
    script.src = buildSetting('GATEWAY_SCRIPT_URL') ?? ''
    script.onload = () => resolve((globalThis as unknown as { Razorpay: Provider }).Razorpay)
    script.onerror = () => reject(new Error('The payment page could not be loaded'))
    document.head.append(script)
  }).catch(error => {
    // The next payment tries again.
    loading = undefined
    throw error
  })
  return loading
}

export const openCheckout: OpenCheckout = async ({ key_id, ...options }) => {
  const Provider = await loadProvider()
  // The provider's page lies over the app's and has a way out of its own.
  const freeBack = onBackPress(() => true)
  return new Promise((resolve, reject) => {
    const checkout = new Provider({ key: key_id })
    checkout.on('payment.success', resolve)
    // As phones tell it.
    checkout.on('payment.error', answer =>
      reject({ code: 2, description: JSON.stringify(answer) } satisfies CheckoutError),
    )
    checkout.createPayment(options)
  }).finally(freeBack)
}
