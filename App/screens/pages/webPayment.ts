import { Screens } from '../../config/Screens'
import { Payment } from '../../config/serviceUrls'
import { UPDATE_GO_TO_EXPLORE, UPDATE_IS_ORDER_SUCCESS, UPDATE_REFRESH_CART } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ReorderRecord } from '../../records/order'
import { withTimeout } from '../../services/api/fetchReply'
import { clearPaidOrder } from '../../services/cart/clearPaidOrder'
import { suppressLocationPrompt } from '../../services/outlets/suppressLocationPrompt'
import { isOrderPlaced } from '../../services/payments/isOrderPlaced'
import { saveReorderList } from '../../services/storage/storageHelpers'

export const isPaymentSuccess = (url: string) =>
  [Payment.PAYMENT_SUCCESS_URL, Payment.PAYMENT_SUCCESS_URL2].some(success => success && url.startsWith(success))

/** How long the platform's own page tells of the success */
const SUCCESS_PAGE_MS = 3000

/** The order is paid, whether or not the customer waits for the end of the page. */
export const showPaidOrderLater = (orderDetails?: ReorderRecord) =>
  void setTimeout(() => void showPaidOrder(orderDetails), SUCCESS_PAGE_MS)

async function showPaidOrder(orderDetails?: ReorderRecord) {
  await saveReorderList(orderDetails ?? null)
  if (orderDetails) clearPaidOrder(orderDetails.orderId)
  dispatchAction({ type: UPDATE_REFRESH_CART, refreshCart: true })
  dispatchAction({ type: UPDATE_IS_ORDER_SUCCESS, isOrderSuccess: true })
  dispatchAction({ type: UPDATE_GO_TO_EXPLORE, goToExplore: true })
  suppressLocationPrompt()
  NavigationService.navigateAndReset(Screens.HomeScreen, { orderactive: 'Explore' })
}

/** How long (ms) somebody who goes back waits for the platform's word */
const STATUS_TIMEOUT_MS = 5000

/** A page that hangs never tells that the order is paid. The platform does: true when the order is shown now. */
export async function showOrderIfPaid(orderDetails: ReorderRecord): Promise<boolean> {
  const { currentStoreData: outlet } = getAppState()
  const order = { orderId: orderDetails.orderId, businessId: outlet ? outlet.id : '' }
  if (!(await withTimeout(STATUS_TIMEOUT_MS, isOrderPlaced(order)))) return false
  await showPaidOrder(orderDetails)
  return true
}
