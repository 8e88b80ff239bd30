import { phoneOs } from '../../platform/phoneOs'
import { showFailure, showToast } from '../../platform/toasts'
import type { PaymentCategory, PaymentOption, SavedUpiId } from '../../records/payment'
import { type ServerReply, sameId } from '../../records/readers'
import { CHECK_VPA_API } from '../../services/api/ApiUrls'
import { delay, fetchReply, isValidReply, toFormData } from '../../services/api/fetchReply'
import { getAppPackageFromVpa, isUpiAppInstalled, upiAppOf } from '../../services/payments/upiApps'
import { getUserData } from '../../services/storage/storageHelpers'
import { timeSince } from '../../services/texts/dateHelpers'
import { ALREADY_PAYING, startPayment } from './paymentEngine'
import { CATEGORY, type InstalledUpiApp } from './paymentOptions'
import type { Payment, PaymentChoice } from './paymentState'

// Payments by wallet, bank and UPI

/** The server takes the money out of this wallet itself. */
const SERVER_WALLET = 1

export const payWithWallet = (payment: Payment, { value_id, name }: PaymentOption) =>
  startPayment(payment, {
    category: CATEGORY.WALLET,
    option: value_id,
    method: sameId(value_id, SERVER_WALLET) ? undefined : { kind: 'wallet' },
    label: `Wallet - ${name}`,
    mode: `wallet - ${name}`,
  })

export const payWithBank = (payment: Payment, { category }: PaymentCategory, { value_id, value = '' }: PaymentOption) =>
  startPayment(payment, {
    category: String(category),
    option: value_id,
    method: { kind: 'netbanking', bank: value },
    label: 'netbanking',
    mode: `netbanking - ${value}`,
  })

const upiChoice = (app: string, vpa?: string): PaymentChoice => ({
  category: CATEGORY.UPI,
  method: { kind: 'upi', app, vpa },
  label: 'UPI',
  mode: `upi - ${app}`,
})

export const payWithUpiApp = (payment: Payment, { package_name, razorpayScheme }: InstalledUpiApp) =>
  startPayment(payment, upiChoice(phoneOs() === 'android' ? package_name : razorpayScheme))

/** Opens the app that made the UPI id. If it isn't installed, the customer gets a payment request at the id. */
export async function payWithUpiId(payment: Payment, upiId: string) {
  const app = upiAppOf(upiId)
  const isInstalled = await (app && isUpiAppInstalled(app))
  await startPayment(payment, isInstalled ? upiChoice(getAppPackageFromVpa(upiId)) : upiChoice('', upiId))
}

const MIN_UPI_CHECK_GAP_MS = 2000
const isUpiCheckTooSoon = ({ lastUpiCheckAt }: Payment) => timeSince(lastUpiCheckAt) < MIN_UPI_CHECK_GAP_MS

async function checkUpiId(payment: Payment, upiId: string): Promise<ServerReply | undefined> {
  payment.lastUpiCheckAt = Date.now()
  const user = await getUserData()
  const form = toFormData({
    businessId: payment.outlet.id,
    upi_id: upiId,
    contactMappingId: user?.contactMappingId,
  })
  const reply = await fetchReply<ServerReply>(CHECK_VPA_API(), form)
  return isValidReply(reply) ? reply : undefined
}

export async function payWithSavedId(payment: Payment, id: SavedUpiId) {
  const { hasChosenMethod, isLoading } = payment.state
  if (isLoading) return
  if (hasChosenMethod) return showToast(ALREADY_PAYING)
  if (isUpiCheckTooSoon(payment)) return showToast('Please wait before trying again')
  payment.set({ isLoading: true })
  const upiId = id.val ?? ''
  const reply = await checkUpiId(payment, upiId)
  if (!payment.isOpen) return
  payment.set({ isLoading: false })
  if (!reply) return showFailure()
  if (sameId(reply.status, 1)) return payWithUpiId(payment, upiId)
  const refused = { ...id, vpaErrorMsg: reply.msg || 'Something went wrong!' }
  payment.set({ savedIds: payment.state.savedIds.map(other => (other === id ? refused : other)) })
}

const CHECKED_TOO_SOON = 'Please wait before checking again'

export async function payWithTypedId(payment: Payment, text: string) {
  const { sheet } = payment.state
  const showError = (upiError: string) => payment.set({ upiError })
  if (!text) return showError('Please enter UPI ID')
  if (text.split('@').length !== 2) return showError('Please enter valid UPI ID')
  if (isUpiCheckTooSoon(payment)) {
    showError(CHECKED_TOO_SOON)
    await delay(payment.lastUpiCheckAt + MIN_UPI_CHECK_GAP_MS - Date.now())
    if (payment.state.upiError === CHECKED_TOO_SOON) showError('')
    return
  }
  payment.set({ isCheckingUpi: true })
  const reply = await checkUpiId(payment, text)
  // A customer who has closed the sheet doesn't want to pay with this id, even if the sheet is open again.
  if (!payment.isOpen || payment.state.sheet !== sheet) return
  payment.set({ isCheckingUpi: false })
  if (!reply) return showFailure()
  if (!sameId(reply.status, 1)) return showError(reply.msg || 'Something went Wrong')
  await startPayment(payment, upiChoice('', text))
}
