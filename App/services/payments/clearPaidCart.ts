import { Screens } from '../../config/Screens'
import { UPDATE_CURRENT_PAYMENT_DATA, UPDATE_GO_TO_EXPLORE } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { isOutletBill } from '../../records/order'
import type { PaidCart, PaymentRequest } from '../../records/payment'
import { sameId } from '../../records/readers'
import { clearOrdering } from '../cart/clearOrdering'
import { clearPaidOrder } from '../cart/clearPaidOrder'
import { NO_TABLE, readTable } from '../outlets/tableCheck'
import { isPaymentOpenFor } from './isPaymentOpen'

/** Removes what was paid from the device. Packs and bills don't change the food cart. */
export function clearPaidCart(paid: PaidCart) {
  if (paid.vuzezuLocker) return clearOrdering(['addedPacks'])
  if (!isOutletBill(paid)) clearPaidOrder(paid.orderId)
  if (isPaymentOpenFor(paid)) clearOrdering(['table'])
  else void clearTableOf(paid)
}

/** Keeps the table if the customer has scanned another one since, or if the cart has items for the next round. */
async function clearTableOf({ tableNo }: PaidCart) {
  if (getAppState().addedMenuItems.length) return
  const { tableNumber } = await readTable()
  if (sameId(tableNumber, tableNo || NO_TABLE)) clearOrdering(['table'])
}

export function openHome(reservationData?: PaymentRequest['reservationData']) {
  dispatchAction({ type: UPDATE_GO_TO_EXPLORE, goToExplore: true })
  NavigationService.navigateAndReset(Screens.HomeScreen, { orderactive: 'Explore', reservationData })
}

/** Clears a paid or placed order and opens the home screen, which shows its progress. */
export function clearCartAndOpenHome(paid: PaidCart, reservationData?: PaymentRequest['reservationData']) {
  clearPaidCart(paid)
  dispatchAction({ type: UPDATE_CURRENT_PAYMENT_DATA, currentPaymentData: paid })
  openHome(reservationData)
}
