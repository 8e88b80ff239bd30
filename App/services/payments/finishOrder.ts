import { Screens } from '../../config/Screens'
import { UPDATE_CURRENT_PAYMENT_DATA, UPDATE_GO_TO_EXPLORE } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { PaidCart, PaymentRequest } from '../../records/payment'
import { clearOrdering } from '../cart/clearOrdering'

/** After every paid or placed order: the cart is empty, and the home screen shows how the order gets on. */
export function finishOrder(paid: PaidCart, reservationData?: PaymentRequest['reservationData']) {
  // Packs and bills leave the food cart alone.
  if (!paid.vuzezuLocker && !paid.cart_type) clearOrdering(['lines', 'cartPacks', 'instructions', 'table'])
  dispatchAction({ type: UPDATE_CURRENT_PAYMENT_DATA, currentPaymentData: paid })
  dispatchAction({ type: UPDATE_GO_TO_EXPLORE, goToExplore: true })
  NavigationService.navigateAndReset(Screens.HomeScreen, { orderactive: 'Explore', reservationData })
}
