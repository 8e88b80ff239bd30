import { buildSetting } from '../config/buildSettings'
import { confirmGoBack } from './confirmGoBack'
import { onBackPress } from './backButton'
import { showDialog } from './dialogs'
import type { CheckoutError, LeaveCheckout, OpenCheckout } from './paymentSdk.types'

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
function remembersPress() {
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
  const others = new Set(Array.from(document.body.children))
  /** The provider's pages lie over the app's, dialogs included. */
  const pages = () => Array.from(document.body.children).filter(page => !others.has(page)) as HTMLElement[]
  const show = (visibility: 'hidden' | '') => pages().forEach(page => (page.style.visibility = visibility))
  const left = new Promise<never>((_, reject) => {
    leave = () => {
      pages().forEach(page => page.remove())
      reject({ description: 'The customer went back.' } satisfies CheckoutError)
    }
  })
  const freeBack = onBackPress(() => {
    show('hidden')
    confirmGoBack(leaveCheckout, () => show(''))
    return true
  })
  try {
    const Provider = await Promise.race([loadProvider(), left])
    if (options.method !== 'upi' && !remembersPress()) await Promise.race([askForPress(), left])
    const answer = new Promise((resolve, reject) => {
      const checkout = new Provider({ key: key_id })
      checkout.on('payment.success', resolve)
      // As phones tell it.
      checkout.on('payment.error', reply =>
        reject({ code: 2, description: JSON.stringify(reply) } satisfies CheckoutError),
      )
      checkout.createPayment(options)
    })
    return await Promise.race([answer, left])
  } finally {
    leave = undefined
    freeBack()
  }
}
