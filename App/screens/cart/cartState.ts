import { createContext, useContext } from 'react'
import { createStore, type Store, useStore, useDeferredStore } from '../../core/store'
import type { DeliveryAddress } from '../../records/address'
import type { CartResponse } from '../../records/cart'
import type { ItemRef } from '../../records/menu'
import type { OrderItemDetail, OrderRecord } from '../../records/order'
import type { OrderTypeEntry } from '../../records/outlet'
import type { LastPaymentMethod } from '../../records/payment'
import type { Loose, ServerReply } from '../../records/readers'
import type { ChosenPromo } from '../../services/cart/promoChoice'
import type { PreviousInstruction } from '../../services/storage/storedLists'
import type { GiftForm } from './sheets/giftDetails'

/** What the cart screen is opened with. */
export type CartRoute = {
  /** A placed order to be repeated */
  oldOrderId?: Loose
  cantGoBack?: boolean
  /** "Pack" when it was opened from the packs */
  source?: string
  isReadOnly?: boolean
  /** The order shown in read-only mode */
  orderId?: Loose
}

/** A sheet or dialog over the cart. One at a time, except that the gift sheet can ask for an address. */
export type CartOverlay =
  | {
      kind:
        | 'car'
        | 'dineIn'
        | 'slot'
        | 'address'
        | 'gift'
        | 'giftAddress'
        | 'profile'
        | 'orderType'
        | 'placeOrder'
        | 'walletApplied'
    }
  | { kind: 'switch'; orderType: number }
  /** A refusal of the platform, in its own words */
  | { kind: 'refusal'; reply: ServerReply }
  | { kind: 'tableRefusal'; reply: ServerReply }

export type CartState = {
  /** -1 until it has been decided */
  orderType: number
  rows?: CartResponse['rows']
  /** Lines alike in one */
  items: OrderItemDetail[]
  suggestions: ItemRef[]
  isEmpty: boolean
  /** Why the server didn't take the items of an empty cart */
  refusal?: string

  /** Something is pending that can change what is paid or where the order goes. */
  isLoading: boolean
  /** The customer waits for an edit. */
  isBusy: boolean
  isPromoLoading: boolean
  isAddressLoading: boolean
  isGiftLoading: boolean

  /** The order's own address; while another one is being checked, that one */
  selectedAddressId: Loose
  addresses: DeliveryAddress[]
  comments: string
  earlierInstructions: PreviousInstruction[]
  tableNumber: string
  withoutTable: boolean
  /** What this cart can become: an in-car order can't where the location was declined. */
  orderTypes?: OrderTypeEntry[]

  bestPromo?: ChosenPromo
  /** True plays the animation, false has played it. */
  promoUnlocked?: boolean
  playsGiftConfetti: boolean
  /** The free-delivery animation has been shown. */
  isSavingShown: boolean

  lastPaymentMethod?: LastPaymentMethod
  /** Where the phone is, and how far that is from the chosen address (km) */
  place?: { latitude: string; longitude: string }
  addressDistance?: Loose
  walletReply?: ServerReply & { display_msg?: string }
  overlay?: CartOverlay
  /** What has changed without the customer's doing, until it has been read */
  notices: string[]
}

const initialState: CartState = {
  orderType: -1,
  items: [],
  suggestions: [],
  isEmpty: false,
  isLoading: true,
  isBusy: false,
  isPromoLoading: false,
  isAddressLoading: false,
  isGiftLoading: false,
  selectedAddressId: '',
  addresses: [],
  comments: '',
  earlierInstructions: [],
  tableNumber: '',
  withoutTable: false,
  playsGiftConfetti: false,
  isSavingShown: false,
  notices: [],
}

/** One opened cart screen */
export type Cart = Store<CartState> & {
  readonly route: CartRoute
  /** Turns false when the screen is left; timers and location searches then end. */
  isOpen: boolean
  /** A placed order to be repeated, until the cart has its items */
  oldOrderId: Loose
  /** From the press to the payment screen */
  isPaying: boolean
  /** The form for a gift as it was left, until it has been saved */
  giftDraft?: GiftForm
  /** The customer pays with the UPI app of last time. */
  paysWithLastMethod: boolean
  /** The location was declined for an in-car order that nobody chose: it isn't forced again. */
  hasDeclinedInCar: boolean
  scrollTo(y: number): void
}

export const createCart = (route: CartRoute): Cart => ({
  ...createStore(initialState),
  route,
  isOpen: true,
  oldOrderId: route.oldOrderId ?? '',
  isPaying: false,
  paysWithLastMethod: false,
  hasDeclinedInCar: false,
  scrollTo() {},
})

// Always the same ones: a new record each time would never settle for a view that selects it.
const noOrder: OrderRecord = {}
const noLines: OrderItemDetail[] = []

export const orderOf = ({ rows }: Pick<CartState, 'rows'>): OrderRecord => rows?.orderDetails?.[0] ?? noOrder
export const linesOf = ({ rows }: Pick<CartState, 'rows'>): OrderItemDetail[] => rows?.orderItemDetails ?? noLines
/** Something is under way that can change what is to be paid, or where the order goes. */
export const isCartUpdating = ({ isLoading, isBusy, isAddressLoading, isGiftLoading }: CartState) =>
  isLoading || isBusy || isAddressLoading || isGiftLoading
/** The platform takes no payment for the cart as it is. */
export const isRefused = ({ rows }: Pick<CartState, 'rows'>) => String(rows?.validation?.status) === '0'

export const CartContext = createContext<Cart | null>(null)

export function useCart(): Cart {
  const cart = useContext(CartContext)
  if (!cart) throw new Error('Only parts of the cart screen have a cart.')
  return cart
}

/** One value of the cart's state */
export const useCartState = <Value>(select: (state: CartState) => Value): Value => useStore(useCart(), select)

/** The same for sections that follow an edit: the edited line comes first. */
export const useDeferredCartState = <Value>(select: (state: CartState) => Value): Value =>
  useDeferredStore(useCart(), select)
