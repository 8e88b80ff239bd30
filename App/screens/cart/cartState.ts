import { createContext, useContext } from 'react'
import { createStore, type Store, useStore, useDeferredStore } from '../../core/store'
import type { DeliveryAddress } from '../../records/address'
import type { CartLine, CartResponse } from '../../records/cart'
import type { ItemRef } from '../../records/menu'
import type { OrderItemDetail, OrderRecord } from '../../records/order'
import type { OrderTypeEntry } from '../../records/outlet'
import type { LastPaymentMethod } from '../../records/payment'
import type { Loose, ServerReply } from '../../records/readers'
import type { CartChange } from '../../services/cart/cartForm'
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

  /** The whole cart is being read; the customer's edit is on its way */
  isLoading: boolean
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
  news: string[]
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
  news: [],
}

/** What a cart request was about, for whoever takes its answer over */
export type AnsweredRequest = {
  action: CartChange['action']
  /** The phone's lines that went along */
  sent: CartLine[]
  sentType: number
  unlocksPromo?: boolean
  playsGift?: boolean
}

export type ReloadOptions = {
  /** Another order type than the cart's present one */
  orderType?: number
  playsGift?: boolean
  /** Nobody has asked for it, or they have just been told of another failure. */
  isQuiet?: boolean
}

/** One opened cart screen */
export type Cart = Store<CartState> & {
  readonly route: CartRoute
  /** Turns false when the screen is left; timers and location searches then end. */
  isOpen: boolean
  /** A placed order to be repeated, until the first answer */
  oldOrderId: Loose
  /** How much is waiting or under way; the cart is at rest when there is nothing. */
  pendingCount: number
  /** A reload that hasn't been sent yet serves for all that are asked for meanwhile. */
  nextReload?: { options: ReloadOptions; done: Promise<void> }
  /** From the press to the payment screen */
  isPaying: boolean
  /** What is shown is what the platform has: no change has been sent since. */
  isPriced: boolean
  /** The line that was made smaller last: its id is gone, and a second press must not ask for it again. */
  deletedItemId: Loose
  /** The form for a gift as it was left, until it has been saved */
  giftDraft?: GiftForm
  /** The customer pays with the UPI app of last time. */
  paysWithLastMethod: boolean
  /** The location was declined for an in-car order that nobody chose: it isn't forced again. */
  hasDeclinedInCar: boolean
  scrollTo(y: number): void
  /** Takes over the cart as the platform has it. */
  takeOver(reply: CartResponse, request: AnsweredRequest): void
}

export function createCart(
  route: CartRoute,
  takeOver: (cart: Cart, ...answer: Parameters<Cart['takeOver']>) => void,
): Cart {
  return {
    ...createStore(initialState),
    route,
    isOpen: true,
    oldOrderId: route.oldOrderId ?? '',
    pendingCount: 0,
    isPaying: false,
    isPriced: false,
    deletedItemId: '',
    paysWithLastMethod: false,
    hasDeclinedInCar: false,
    scrollTo() {},
    takeOver(...answer) {
      takeOver(this, ...answer)
    },
  }
}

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
