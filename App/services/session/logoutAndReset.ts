import { Screens } from '../../config/Screens'
import {
  UPDATE_BV_COINS_VALUE,
  UPDATE_DEEP_LINK_BUSINESS_URI,
  UPDATE_DEEP_LINK_TABLE_ID,
  UPDATE_GO_TO_EXPLORE,
  UPDATE_IS_LOGGED_IN,
  UPDATE_PURCHASED_PACKS_RESPONSE,
  UPDATE_REFRESH_HOME,
  UPDATE_USER_DATA,
  UPDATE_WALLET_API_DETAILS_RESPONSE,
  UPDATE_WALLET_DATA,
} from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import { appInitialState } from '../../core/appState'
import { NavigationService } from '../../core/NavigationService'
import type { Routes } from '../../core/routes'
import { setCrashUser } from '../../platform/crashReports'
import { phoneOs } from '../../platform/phoneOs'
import { fbSetUserDataEvent, fbSetUserIdEvent } from '../analytics/analyticsEvents'
import { allOrdering, clearOrdering } from '../cart/clearOrdering'
import { suppressLocationPrompt } from '../outlets/suppressLocationPrompt'
import { forgetPushToken } from '../push/pushToken'
import { clearAuth, removeValue, saveStoreData } from '../storage/storageHelpers'

type LogoutOptions = {
  /**
   * Changes what opens, not what is deleted: on Android the sign-in screen with `loginParams`, on iPhones a home screen
   * that doesn't ask for the location.
   */
  shortForm?: boolean
  /** Without `shortForm`, on iPhones: reloads the home screen. */
  refreshHomeOnIos?: boolean
  /** With `shortForm`, on Android: the parameters of the sign-in screen */
  loginParams?: Routes['LoginScreen']
}

/** Signs the customer out, deletes their data and opens the next screen. */
export async function logoutAndReset({ shortForm, refreshHomeOnIos, loginParams }: LogoutOptions = {}) {
  await forgetCustomer()
  if (phoneOs() === 'android') {
    const params = shortForm ? loginParams : { nextRoute: 'current location' }
    return NavigationService.navigateAndReset(Screens.LoginScreen, params)
  }
  dispatchAction({ type: UPDATE_GO_TO_EXPLORE, goToExplore: true })
  if (shortForm) suppressLocationPrompt()
  else if (refreshHomeOnIos) dispatchAction({ type: UPDATE_REFRESH_HOME, refreshHome: true })
  NavigationService.navigateAndReset(Screens.HomeScreen, { orderactive: 'Explore' })
}

/** Otherwise the next customer would be offered the UPI id, instructions and order of this one. */
const customerKeys = [
  'last_payment_date',
  'last_payment_response',
  'previous_instructions',
  'written_instructions',
  'reorder_list',
  'unanswered_writes',
  'followed_orders',
  'shown_totals',
  'notification_data',
]

/** Like `logoutAndReset`, but opens no other screen. */
export async function forgetCustomer() {
  for (const key of customerKeys) void removeValue(key)
  void forgetPushToken()

  const { purchasedPacksResponse } = appInitialState
  dispatchAction({ type: UPDATE_IS_LOGGED_IN, isLoggedIn: false })
  dispatchAction({ type: UPDATE_PURCHASED_PACKS_RESPONSE, purchasedPacksResponse })
  dispatchAction({ type: UPDATE_BV_COINS_VALUE, bvCoinsValue: null })
  dispatchAction({ type: UPDATE_USER_DATA, userData: null })
  dispatchAction({ type: UPDATE_DEEP_LINK_BUSINESS_URI, deepLinkBusinessUri: null })
  dispatchAction({ type: UPDATE_DEEP_LINK_TABLE_ID, deepLinkTableId: '' })
  dispatchAction({ type: UPDATE_WALLET_DATA, walletData: null })
  dispatchAction({ type: UPDATE_WALLET_API_DETAILS_RESPONSE, walletApiDetailsResponse: null })
  const keepsOutlet = phoneOs() === 'ios'
  clearOrdering(keepsOutlet ? allOrdering.filter(part => part !== 'orderType') : allOrdering)
  await clearAuth()
  // Last, because the home screen reports the customer as long as one is stored.
  void fbSetUserIdEvent(null)
  void fbSetUserDataEvent('', '', '', '')
  setCrashUser(null)
  // Guests go on at this outlet, so the next start must find it.
  if (keepsOutlet) await saveStoreData(getAppState().currentStoreData || null)
}
