import { restartApp } from '../../platform/appUpdate'
import { onStorageFromOtherTab } from '../../platform/otherTabs'
import { afterPayment } from '../payments/isPaymentOpen'

/** Restarts the app if a customer has signed in or out in another tab: this one still shows the previous customer. */
export const followSignInOfOtherTabs = () => onStorageFromOtherTab('is_loggedin', () => afterPayment(restartApp))
