import { UPDATE_IS_LOGGED_IN } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import { registerStoredToken } from '../push/pushToken'
import { setIsLoggedIn } from '../storage/storageHelpers'

/** Store the customer's record first: screens load personal data as soon as the customer is signed in. */
export async function markSignedIn() {
  dispatchAction({ type: UPDATE_IS_LOGGED_IN, isLoggedIn: true })
  await setIsLoggedIn(true)
  void registerStoredToken()
}
