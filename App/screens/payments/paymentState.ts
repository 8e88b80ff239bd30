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
import type { OrderLock } from '../../services/payments/orderLock'
import type { InstalledUpiApp } from './paymentOptions'
import type { CheckoutMethod } from './razorpayHelpers'

/**
 * A chosen payment method. It is passed along with its requests, so that a later choice can't change an earlier one.
 */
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
  | { kind: 'refusal'; reply: ServerReply }

export type PaymentState = {
  options?: PaymentOptionsResponse
  categories: PaymentCategory[]
  savedIds: SavedUpiId[]
  upiApps: InstalledUpiApp[]
  loadError: string
  isLoading: boolean
  /** True from the choice of a method until the payment is refused or has failed; no other method can be chosen. */
  hasChosenMethod: boolean
  /** Covers the options while the server is asked for the outcome, while the order is locked, and after a failure. */
  status?: 'checking' | 'waiting' | 'failed'
  /** Set while the page waits: the order is being placed or its payment checked, perhaps by another tab. */
  lock?: OrderLock
  /** The order is placed, and the screen is about to close. */
  isDone: boolean
  sheet?: PaymentSheet
  chosenWallet?: Loose
  upiError: string
  isCheckingUpi: boolean
}

export type Payment = Store<PaymentState> & {
  readonly request: PaymentRequest
  /** The outlet that gets the money, even if another one becomes current before the outcome is known */
  readonly outlet: ReturnType<typeof paidOutlet>
  isOpen: boolean
  hasReturned: boolean
  lastProcessAt: number
  lastUpiCheckAt: number
  /** Set before the request that can place the order or take money. `statusId` is the server's id for its status. */
  lastAttempt?: { statusId?: Loose; category: string; label: string; fee?: Loose }
}

export const createPayment = (request: PaymentRequest): Payment => ({
  ...createStore<PaymentState>({
    categories: [],
    savedIds: [],
    upiApps: [],
    loadError: '',
    isLoading: false,
    hasChosenMethod: false,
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
})

export const hasLeft = ({ isOpen, hasReturned }: Payment) => !isOpen || hasReturned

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

/** Returns the total without a fee: the server's if it is known, else the cart's. */
export const totalOf = (options: PaymentOptionsResponse | undefined, request: PaymentRequest): Loose =>
  [options?.totalAmount, request.totalAmount].find(isAmount)

export const PaymentContext = createContext<Payment | null>(null)

export function usePayment(): Payment {
  const payment = useContext(PaymentContext)
  if (!payment) throw new Error('Only parts of the payment screen have a payment.')
  return payment
}
export const usePaymentState = <Value>(select: (state: PaymentState) => Value): Value => useStore(usePayment(), select)
