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
import { isPaying } from '../../services/payments/isPaying'
import type { InstalledUpiApp } from './paymentOptions'
import type { CheckoutMethod } from './razorpayHelpers'

/** A payment method as it was chosen. It is passed along with its requests: a later choice can't change an earlier one. */
export type PaymentChoice = {
  category: string
  /** The server's id of the wallet or bank */
  option?: Loose
  /** Undefined if no gateway takes the money: for cash and for the server's own wallet */
  method?: CheckoutMethod
  /** Names the method in the purchase event. */
  label: string
  /** Names the method in error reports, and in the purchase event if the order is paid despite the error. */
  mode?: string
}

type PaymentSheet =
  | { kind: 'card' | 'banks'; category: PaymentCategory }
  | { kind: 'upi' | 'cash' }
  | { kind: 'offers'; offers: PaymentOffer[] }
  | { kind: 'fee'; fee: ConvenienceChargesResponse; choice: PaymentChoice }
  | { kind: 'newTotal'; formerTotal: Loose; choice: PaymentChoice }
  | { kind: 'refusal'; reply: ServerReply }

export type PaymentState = {
  options?: PaymentOptionsResponse
  categories: PaymentCategory[]
  savedIds: SavedUpiId[]
  upiApps: InstalledUpiApp[]
  loadError: string
  isLoading: boolean
  /** From the choice of a method until it is refused or has failed: no other can be chosen. */
  isPaying: boolean
  /** Covers the options while the server is asked for the outcome, and after a failure. */
  status?: 'checking' | 'failed'
  /** The order is placed, and the screen about to close. */
  isDone: boolean
  sheet?: PaymentSheet
  chosenWallet?: Loose
  upiError: string
  isCheckingUpi: boolean
}

export type Payment = Store<PaymentState> & {
  readonly request: PaymentRequest
  /** The outlet that gets the money. Another one can become current before the outcome is known. */
  readonly outlet: ReturnType<typeof paidOutlet>
  isOpen: boolean
  hasReturned: boolean
  lastProcessAt: number
  lastUpiCheckAt: number
  /** Until then the server is asked in the background whether the order is placed. */
  pollUntil: number
  /** Set once the order may be paid or placed, whatever the replies say; `orderId` is the one to ask the server about. */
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
    outlet: paidOutlet(request.reservationData),
    isOpen: true,
    hasReturned: false,
    lastProcessAt: 0,
    lastUpiCheckAt: 0,
    pollUntil: 0,
  })

/** A customer who goes back and pays again has two payments for one order. Returns the newer one. */
function repeatedPayment({ request }: Payment): Payment | undefined {
  const isSameOrder = sameId(newestPayment?.request.cartObj.orderId, request.cartObj.orderId)
  return isSameOrder ? newestPayment : undefined
}

/** Returns false if the order was done already: each payment for it may learn that it is placed. */
export function markDone(payment: Payment): boolean {
  const payments = [payment, repeatedPayment(payment) ?? payment]
  if (payments.some(({ state }) => state.isDone)) return false
  for (const one of payments) one.set({ isDone: true })
  return true
}

/** Is the customer on the payment page of another order by now? */
export const isPayingOtherOrder = (payment: Payment): boolean =>
  !payment.isOpen && isPaying() && !repeatedPayment(payment)?.isOpen

/** Returns the outlet of the reservation whose bill is paid, else the current outlet. */
export function paidOutlet(reservationData: PaymentRequest['reservationData']) {
  const { currentStoreData } = getAppState()
  const outlet = currentStoreData || {}
  const { id, locality, city, latitude, longitude } = reservationData ?? {}
  const ownName = reservationData && 'name' in reservationData && reservationData.name
  const isElsewhere = id != null && !sameId(id, outlet.id)
  return {
    id: id || outlet.id,
    // The current outlet's name would be wrong beside another locality.
    name: ownName || (isElsewhere ? BusinessData.DISPLAY_NAME : outlet.name),
    locality: locality || outlet.locality,
    city: city || outlet.city,
    latitude: latitude || outlet.latitude,
    longitude: longitude || outlet.longitude,
  }
}

/** Returns the total without a fee: the server's newest, else the one of the cart; undefined if neither is known. */
export const totalOf = (options: PaymentOptionsResponse | undefined, request: PaymentRequest): Loose =>
  [options?.totalAmount, request.totalAmount].find(isAmount)

export const PaymentContext = createContext<Payment | null>(null)

export function usePayment(): Payment {
  const payment = useContext(PaymentContext)
  if (!payment) throw new Error('Only parts of the payment screen have a payment.')
  return payment
}
export const usePaymentState = <Value>(select: (state: PaymentState) => Value): Value => useStore(usePayment(), select)
