import { Screens } from '../../config/Screens'
import { NavigationService } from '../../core/NavigationService'
import type { Routes } from '../../core/routes'
import type { Loose } from '../../records/readers'
import { isPaying } from '../payments/isPaying'
import { isLoggedIn } from '../storage/storageHelpers'
import { confirmEmptyCart } from './confirmEmptyCart'
import { clearOrdering } from './clearOrdering'

type CartOptions = {
  /** The cart's way back to the menu then opens the home screen afresh. */
  cantGoBack?: boolean
  source?: string
  showHome?: boolean
  showCart?: boolean
}

/** Opens the cart; a customer who is signed out signs in first and is then taken on to the cart. */
export async function openCart({ cantGoBack, source, showCart, showHome = !showCart }: CartOptions = {}) {
  // A message can be pressed again; a payment that was left can't be taken up again.
  if (isPaying()) return
  if (await isLoggedIn()) return goToCart({ cantGoBack, source })
  NavigationService.navigate(Screens.LoginScreen, { Cart: 'Cart', showHome, showCart, nextRoute: 'cart', source })
}

/**
 * The only way to the cart of a customer who is signed in. There is one order, so there is one cart: two would each show
 * a kind and a price of their own. An open one comes back to the front; for an order to be repeated, or for packs, a new
 * one takes its place.
 */
export function goToCart(parameters: Routes['CartScreenV2'] = {}, open: 'navigate' | 'replace' = 'navigate') {
  const beginsAnew = Boolean(parameters.oldOrderId) || parameters.source === 'Pack'
  const isOpen = NavigationService.returnTo(Screens.CartScreenV2)
  if (!isOpen) NavigationService[open](Screens.CartScreenV2, parameters)
  else if (beginsAnew) NavigationService.replace(Screens.CartScreenV2, parameters)
}

/** Puts the dishes of a placed order into the cart, in place of what is there. */
export async function repeatOrder(oldOrderId: Loose, cantGoBack?: boolean) {
  if (!(await confirmEmptyCart())) return
  clearOrdering(['lines', 'cartPacks'])
  goToCart({ oldOrderId, cantGoBack })
}
