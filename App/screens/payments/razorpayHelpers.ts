import { buildSetting } from '../../config/buildSettings'
import type { CheckoutOptions } from '../../platform/paymentSdk.types'
import type { NewCardDetails, PaymentNotes, PaymentProcessResponse } from '../../records/payment'
import { getUserData } from '../../services/storage/storageHelpers'

const notesNames = [
  'businessId',
  'contactMappingId',
  'contactless',
  'domain',
  'merchant_order_id',
  'orderId',
  'razorpay_customer_id',
  'token',
] as const satisfies (keyof PaymentNotes)[]

const notesOf = ({ json }: PaymentProcessResponse): CheckoutOptions =>
  Object.fromEntries(notesNames.map(name => [`notes[${name}]`, json?.notes?.[name] ?? '']))

/** What the gateway needs to know about the payment method. For a wallet, the server's options name it. */
export type CheckoutMethod =
  | { kind: 'wallet' }
  | { kind: 'card'; card: NewCardDetails }
  | { kind: 'netbanking'; bank: string }
  /** With `vpa` the customer gets a payment request at this UPI id; else the named app opens. */
  | { kind: 'upi'; app: string; vpa?: string }

function methodOptions(method: CheckoutMethod): CheckoutOptions {
  if (method.kind === 'netbanking') return { method: 'netbanking', bank: method.bank }
  if (method.kind === 'upi') return { method: 'upi' }
  if (method.kind === 'wallet') return {}
  const { cardHolderName, cardNumber, expiry, cvv } = method.card
  return {
    'card[name]': cardHolderName,
    'card[number]': cardNumber,
    'card[expiry_month]': expiry.month,
    'card[expiry_year]': expiry.year,
    'card[cvv]': cvv,
    save: 1,
  }
}

function upiTargetOptions(method: CheckoutMethod): CheckoutOptions {
  if (method.kind !== 'upi') return {}
  return method.vpa ? { vpa: method.vpa } : { upi_app_package_name: method.app, '_[flow]': 'intent' }
}

/** Returns the options for the gateway. The server's options replace the app's. */
export async function checkoutOptions(reply: PaymentProcessResponse, method: CheckoutMethod): Promise<CheckoutOptions> {
  const user = await getUserData()
  return {
    description: 'Tessara',
    currency: 'INR',
    email: user?.email || buildSetting('DEFAULT_CONTACT_EMAIL'),
    contact: user?.phone ?? '',
    account_id: reply.account_id,
    key_id: reply.key,
    ...methodOptions(method),
    ...reply.json,
    ...(method.kind !== 'wallet' && notesOf(reply)),
    ...upiTargetOptions(method),
  }
}
