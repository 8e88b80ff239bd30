import { buildSetting } from '../config/buildSettings'
import { confirmGoBack } from './confirmGoBack'
import { onBackPress } from './backButton'
import { showDialog } from './dialogs'
import type { CheckoutError, LeaveCheckout, OpenCheckout } from './paymentSdk.types'

type Checkout = {
  on(event: 'payment.success' | 'payment.error', listener: (result: unknown) => void): void
  createPayment(options: Record<string, unknown>): void
}
type Provider = new (options: { key: unknown }) => Checkout

let providerPromise: Promise<Provider> | undefined

function loadProvider(): Promise<Provider> {
  providerPromise ??= new Promise<Provider>((resolve, reject) => {
    const script = document.createElement('script')
    script.src = buildSetting('GATEWAY_SCRIPT_URL') ?? ''
    script.onload = () => resolve((globalThis as unknown as { Razorpay: Provider }).Razorpay)
    script.onerror = () => reject(new Error('The payment page could not be loaded'))
    document.head.append(script)
  }).catch(error => {
    // The next payment tries again.
    providerPromise = undefined
    throw error
  })
  return providerPromise
}

let leave: (() => void) | undefined
export const leaveCheckout: LeaveCheckout = () => {
  leave?.()
  // It is forgotten a moment later, with the end of the waiting.
  return leave !== undefined
}

/**
 * Banks open a window of their own, which browsers allow in answer to a press. Most remember the last one for some
 * seconds; WebKit, of every browser on an iPhone, forgets it with the next answer from the network.
 */
function canOpenWindow() {
  const isWebKit = /AppleWebKit/.test(navigator.userAgent) && !/Chrome\//.test(navigator.userAgent)
  return !isWebKit && navigator.userActivation?.isActive !== false
}

const askForPress = () =>
  new Promise<void>(resolve =>
    showDialog('Almost there', 'Your bank opens in a window of its own.', [
      { text: 'Cancel', onPress: leaveCheckout },
      { text: 'Continue', onPress: resolve },
    ]),
  )

export const openCheckout: OpenCheckout = async ({ key_id, ...options }) => {
  const appElements = new Set(Array.from(document.body.children))
  /** The provider's pages lie over the app's, dialogs included. */
  const providerElements = () =>
    Array.from(document.body.children).filter(element => !appElements.has(element)) as HTMLElement[]
  const show = (visibility: 'hidden' | '') =>
    providerElements().forEach(element => (element.style.visibility = visibility))
  const customerLeft = new Promise<never>((_, reject) => {
    leave = () => {
      providerElements().forEach(element => element.remove())
      reject({ description: 'The customer went back.' } satisfies CheckoutError)
    }
  })
  const removeBackHandler = onBackPress(() => {
    show('hidden')
    confirmGoBack(leaveCheckout, () => show(''))
    return true
  })
  try {
    const Provider = await Promise.race([loadProvider(), customerLeft])
    if (options.method !== 'upi' && !canOpenWindow()) await Promise.race([askForPress(), customerLeft])
    const result = new Promise((resolve, reject) => {
      const checkout = new Provider({ key: key_id })
      checkout.on('payment.success', resolve)
      // As phones tell it.
      checkout.on('payment.error', reply =>
        reject({ code: 2, description: JSON.stringify(reply) } satisfies CheckoutError),
      )
      checkout.createPayment(options)
    })
    return await Promise.race([result, customerLeft])
  } finally {
    leave = undefined
    removeBackHandler()
  }
}
