import { Screens } from '../../config/Screens'
import { NavigationService } from '../../core/NavigationService'
import type { Routes } from '../../core/routes'
import { showToast } from '../../platform/toasts'
import type { Loose } from '../../records/readers'
import { isPaymentOpen } from '../payments/isPaymentOpen'
import { CHECKING_TEXT, findCartLock } from '../payments/orderLock'
import { isLoggedIn } from '../storage/storageHelpers'
import { confirmEmptyCart } from './confirmEmptyCart'

type CartOptions = {
  /** "Order Now" then resets the stack to the home screen instead of going back. */
  cantGoBack?: boolean
  source?: string
  showHome?: boolean
  showCart?: boolean
}

/** Opens the cart. Customers who are signed out sign in first. */
export async function openCart({ cantGoBack, source, showCart, showHome = !showCart }: CartOptions = {}) {
  // A push message can be pressed during a payment, and a payment that was left can't be continued.
  if (isPaymentOpen()) return
  const isSignedIn = await isLoggedIn()
  if (isSignedIn) return goToCart({ cantGoBack, source })
  NavigationService.navigate(Screens.LoginScreen, { Cart: 'Cart', showHome, showCart, nextRoute: 'cart', source })
}

/**
 * Opens the cart of a signed-in customer. There is one order, so only one cart may be open: an open one is brought to
 * the front. To repeat an order, or for packs, a new cart replaces it.
 */
export function goToCart(parameters: Routes['CartScreenV2'] = {}, open: 'navigate' | 'replace' = 'navigate') {
  const beginsAnew = Boolean(parameters.oldOrderId) || parameters.source === 'Pack'
  const isOpen = NavigationService.returnTo(Screens.CartScreenV2)
  if (!isOpen) NavigationService[open](Screens.CartScreenV2, parameters)
  else if (beginsAnew) NavigationService.replace(Screens.CartScreenV2, parameters)
}

/** Opens a cart that is replaced by the items of a placed order, once the server has them. */
export async function repeatOrder(oldOrderId: Loose, cantGoBack?: boolean) {
  const lock = await findCartLock()
  if (lock) return showToast(CHECKING_TEXT)
  const isConfirmed = await confirmEmptyCart()
  if (!isConfirmed) return
  goToCart({ oldOrderId, cantGoBack })
}
