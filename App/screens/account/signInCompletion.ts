import { enableProfileCompletion } from '../../config/flags'
import { Screens } from '../../config/Screens'
import { UPDATE_DEEP_LINK_BUSINESS_URI, UPDATE_IS_LOGGED_IN, UPDATE_USER_DATA } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { phoneOs } from '../../platform/phoneOs'
import { isOn, type Loose } from '../../records/readers'
import type { UserData } from '../../records/user'
import { fbSetUserDataEvent, fbSetUserIdEvent } from '../../services/analytics/analyticsEvents'
import { type LoginOrigin, routeAfterLogin } from '../../services/session/routeAfterLogin'
import { needsProfile } from '../../services/session/userRecord'
import { getAreaData } from '../../services/storage/areaStore'
import { saveUserData, setIsLoggedIn } from '../../services/storage/storageHelpers'
import { removeCountryCode } from '../../services/texts/commonUtils'

export function reportCustomer({ contactMappingId, email, name }: UserData, mobile: string) {
  void fbSetUserIdEvent(contactMappingId)
  void fbSetUserDataEvent(mobile, email, name)
}

/** Keeps the record of whoever has proved their number. Signed in they are only with `enter`. */
async function storeCustomer(rows: UserData, mobile: Loose): Promise<UserData> {
  const user = { ...rows, phone: removeCountryCode(mobile) }
  await saveUserData(user)
  dispatchAction({ type: UPDATE_USER_DATA, userData: user })
  return user
}

async function finishSignIn(nextRoute: string | undefined, origin: LoginOrigin) {
  dispatchAction({ type: UPDATE_IS_LOGGED_IN, isLoggedIn: true })
  await setIsLoggedIn(true)
  await routeAfterLogin(nextRoute, origin)
}

/** What the profile form starts with. */
const toProfileParams = ({ name, email, gender, newUser, anniversary, dob, phone }: UserData, nextRoute?: string) => ({
  userName: name?.trim() ?? '',
  emailId: email?.trim() ?? '',
  gender,
  isNewUser: newUser,
  anniversary,
  dob,
  phone,
  nextRoute,
})

/** After the code of a text message. */
export async function completeCodeSignIn(rows: UserData, mobile: string, nextRoute?: string) {
  const user = await storeCustomer(rows, mobile)
  if (enableProfileCompletion && needsProfile(user))
    return NavigationService.navigateAndReset(Screens.LoginProfileUpdateScreen, toProfileParams(user, nextRoute))
  await finishSignIn(nextRoute, 'codeScreen')
}

/**
 * After Truecaller or WhatsApp. These ask new customers for a profile even when their name is known already.
 * `celebrate` is what WhatsApp shows in between.
 */
export async function completeOneTapSignIn(rows: UserData, nextRoute?: string, showSuccess?: () => Promise<void>) {
  const user = await storeCustomer(rows, rows.mobileNo)
  await showSuccess?.()
  if (showSuccess) clearPendingLink()
  if (!enableProfileCompletion || !(needsProfile(user) || isOn(user.newUser)))
    return finishSignIn(nextRoute, 'signInScreen')
  if (phoneOs() === 'android')
    NavigationService.navigate(Screens.LoginProfileUpdateScreen, toProfileParams(user, nextRoute))
  else NavigationService.replace(Screens.LoginProfileUpdateScreen, toProfileParams(user, nextRoute))
}

/** After the code of an e-mail. These accounts go by the area that somebody lives in. */
export async function completeEmailSignIn(rows: UserData) {
  await storeCustomer(rows, rows.mobileNo ?? rows.phone)
  dispatchAction({ type: UPDATE_IS_LOGGED_IN, isLoggedIn: true })
  await setIsLoggedIn(true)
  if (await getAreaData()) NavigationService.navigateAndReset(Screens.HomeScreen)
  else NavigationService.navigateAndReset(Screens.CitySelectorScreen, { source: 'login' })
}

/** The sign-in link has led here and leads nowhere else. The link manager may write it a moment after us. */
function clearPendingLink() {
  const clear = () => dispatchAction({ type: UPDATE_DEEP_LINK_BUSINESS_URI, deepLinkBusinessUri: null })
  clear()
  setTimeout(clear, 100)
}
