import { Screens } from '../../config/Screens'
import { NavigationService } from '../../core/NavigationService'
import { isLoggedIn } from '../storage/storageHelpers'

type CartOptions = {
  /** The cart's way back to the menu then opens the home screen afresh. */
  cantGoBack?: boolean
  source?: string
  showHome?: boolean
  showCart?: boolean
}

/** Opens the cart; a customer who is signed out signs in first and is then taken on to the cart. */
export async function openCart({ cantGoBack, source, showCart, showHome = !showCart }: CartOptions = {}) {
  if (await isLoggedIn()) return NavigationService.navigate(Screens.CartScreenV2, { cantGoBack, source })
  NavigationService.navigate(Screens.LoginScreen, { Cart: 'Cart', showHome, showCart, nextRoute: 'cart', source })
}
