import { createContext, useContext } from 'react'
import { BusinessData } from '../../config/brand'
import { getAppState } from '../../core/AppContext'
import { createStore, type Store, useStore } from '../../core/store'
import type {
  ConvenienceChargesResponse,
  PaymentCategory,
  PaymentOffer,
  PaymentOptionsResponse,
  PaymentRequest,
  SavedUpiId,
} from '../../records/payment'
import { isAmount, type Loose, type ServerReply, sameId } from '../../records/readers'
import type { InstalledUpiApp } from './paymentOptions'
import type { CheckoutMethod } from './razorpayHelpers'

/** One way of paying as it was chosen. All of it travels with its requests: a later choice can't change an earlier one. */
export type PaymentChoice = {
  category: string
  /** The platform's id of the wallet or bank */
  option?: Loose
  /** Nothing for cash, which needs no provider */
  method?: CheckoutMethod
  /** How the purchase is reported */
  label: string
  /** How a failure is reported, and a purchase that comes about all the same */
  mode?: string
}

type PaymentSheet =
  | { kind: 'card' | 'banks'; category: PaymentCategory }
  | { kind: 'upi' | 'cash' }
  | { kind: 'offers'; offers: PaymentOffer[] }
  | { kind: 'fee'; fee: ConvenienceChargesResponse; choice: PaymentChoice }
  | { kind: 'refusal'; reply: ServerReply }

export type PaymentState = {
  options?: PaymentOptionsResponse
  categories: PaymentCategory[]
  savedIds: SavedUpiId[]
  upiApps: InstalledUpiApp[]
  loadError: string
  isLoading: boolean
  /** A payment is being prepared: nothing else can be chosen. */
  isPaying: boolean
  /** Over the options once the provider has answered */
  status?: 'checking' | 'failed'
  /** Paid: the screen is about to go. */
  isDone: boolean
  sheet?: PaymentSheet
  chosenWallet?: Loose
  upiError: string
  isCheckingUpi: boolean
}

export type Payment = Store<PaymentState> & {
  readonly request: PaymentRequest
  isOpen: boolean
  /** Going back happens once, whoever asks for it. */
  hasReturned: boolean
  lastProcessAt: number
  lastUpiCheckAt: number
  /** What may have been paid by now, whatever was heard of it */
  lastAttempt?: { orderId: Loose; choice: PaymentChoice }
}

let newestPayment: Payment | undefined

export const createPayment = (request: PaymentRequest): Payment =>
  (newestPayment = {
    ...createStore<PaymentState>({
      categories: [],
      savedIds: [],
      upiApps: [],
      loadError: '',
      isLoading: false,
      isPaying: false,
      isDone: false,
      upiError: '',
      isCheckingUpi: false,
    }),
    request,
    isOpen: true,
    hasReturned: false,
    lastProcessAt: 0,
    lastUpiCheckAt: 0,
  })

/**
 * Once for each order: false when it was done already. Whoever has gone back and pays again has two payments for one
 * order, and each of them may hear that it is paid.
 */
export function markDone(payment: Payment): boolean {
  const isSame = newestPayment && sameId(newestPayment.request.cartObj.orderId, payment.request.cartObj.orderId)
  const payments = isSame ? [payment, newestPayment!] : [payment]
  if (payments.some(({ state }) => state.isDone)) return false
  for (const one of payments) one.set({ isDone: true })
  return true
}

/** Where the money goes: to the outlet of a reservation whose bill it is, else to the current one. */
export function paidOutlet(reservationData: PaymentRequest['reservationData']) {
  const { currentStoreData } = getAppState()
  const outlet = currentStoreData || {}
  const { id, locality, city, latitude, longitude } = reservationData ?? {}
  const ownName = reservationData && 'name' in reservationData && reservationData.name
  const isElsewhere = id != null && !sameId(id, outlet.id)
  return {
    id: id || outlet.id,
    // Its place follows, so the name of another outlet would be wrong.
    name: ownName || (isElsewhere ? BusinessData.DISPLAY_NAME : outlet.name),
    locality: locality || outlet.locality,
    city: city || outlet.city,
    latitude: latitude || outlet.latitude,
    longitude: longitude || outlet.longitude,
  }
}
export const outletOf = ({ request }: Payment) => paidOutlet(request.reservationData)

/** What is to pay, before a fee: the platform's newest word, else the cart's; undefined while neither is known. */
export const amountOf = (options: PaymentOptionsResponse | undefined, request: PaymentRequest): Loose =>
  [options?.totalAmount, request.totalAmount].find(isAmount)

export const PaymentContext = createContext<Payment | null>(null)

export function usePayment(): Payment {
  const payment = useContext(PaymentContext)
  if (!payment) throw new Error('Only parts of the payment screen have a payment.')
  return payment
}
export const usePaymentState = <Value>(select: (state: PaymentState) => Value): Value => useStore(usePayment(), select)
