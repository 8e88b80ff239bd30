import { Screens } from '../../config/Screens'
import { Payment } from '../../config/serviceUrls'
import { UPDATE_GO_TO_EXPLORE, UPDATE_IS_ORDER_SUCCESS, UPDATE_REFRESH_CART } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ReorderRecord } from '../../records/order'
import { withTimeout } from '../../services/api/fetchReply'
import { suppressLocationPrompt } from '../../services/outlets/suppressLocationPrompt'
import { clearPaidCart } from '../../services/payments/clearPaidCart'
import { explainOrder, unlockAndMarkAsShown } from '../../services/payments/followOrder'
import { isOrderPlaced } from '../../services/payments/isOrderPlaced'
import { isPaymentOpenFor } from '../../services/payments/isPaymentOpen'
import { saveReorderList } from '../../services/storage/storageHelpers'

export const isPaymentSuccess = (url: string) =>
  [Payment.PAYMENT_SUCCESS_URL, Payment.PAYMENT_SUCCESS_URL2].some(success => success && url.startsWith(success))

/** The server's own success page is shown for this time. */
const SUCCESS_PAGE_MS = 3000

/** Also runs if the customer leaves the success page early. */
export async function showPaidOrderLater(orderDetails?: ReorderRecord) {
  const isNew = await (orderDetails ? unlockAndMarkAsShown({ paid: orderDetails }) : true)
  setTimeout(() => void showPaidOrder(isNew, orderDetails), SUCCESS_PAGE_MS)
}

/** If another tab has told the customer, this only closes the payment page. */
async function showPaidOrder(isNew: boolean, orderDetails?: ReorderRecord) {
  if (!isNew && !isPaymentOpenFor(orderDetails!)) return
  await saveReorderList(orderDetails ?? null)
  if (orderDetails) clearPaidCart(orderDetails)
  dispatchAction({ type: UPDATE_REFRESH_CART, refreshCart: true })
  dispatchAction({ type: UPDATE_IS_ORDER_SUCCESS, isOrderSuccess: true })
  dispatchAction({ type: UPDATE_GO_TO_EXPLORE, goToExplore: true })
  suppressLocationPrompt()
  NavigationService.navigateAndReset(Screens.HomeScreen, { orderactive: 'Explore' })
  if (isNew && orderDetails) void explainOrder({ paid: orderDetails })
}

/** The customer waits this long for the payment status after pressing "Back". */
const STATUS_TIMEOUT_MS = 5000

/** A payment page that hangs doesn't report success, so the server is asked. Returns true if the order was paid. */
export async function showOrderIfPaid(orderDetails: ReorderRecord): Promise<boolean> {
  const { currentStoreData: outlet } = getAppState()
  const order = { paid: { orderId: orderDetails.orderId, businessId: outlet ? outlet.id : '' } }
  const isPlaced = await withTimeout(STATUS_TIMEOUT_MS, isOrderPlaced(order))
  if (!isPlaced) return false
  const isNew = await unlockAndMarkAsShown(order)
  await showPaidOrder(isNew, orderDetails)
  return true
}
