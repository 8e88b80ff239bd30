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
async function keepCustomer(rows: UserData, mobile: Loose): Promise<UserData> {
  const user = { ...rows, phone: removeCountryCode(mobile) }
  await saveUserData(user)
  dispatchAction({ type: UPDATE_USER_DATA, userData: user })
  return user
}

async function enter(nextRoute: string | undefined, origin: LoginOrigin) {
  dispatchAction({ type: UPDATE_IS_LOGGED_IN, isLoggedIn: true })
  await setIsLoggedIn(true)
  await routeAfterLogin(nextRoute, origin)
}

/** What the profile form starts with. */
const profileOf = ({ name, email, gender, newUser, anniversary, dob, phone }: UserData, nextRoute?: string) => ({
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
  const user = await keepCustomer(rows, mobile)
  if (enableProfileCompletion && needsProfile(user))
    return NavigationService.navigateAndReset(Screens.LoginProfileUpdateScreen, profileOf(user, nextRoute))
  await enter(nextRoute, 'codeScreen')
}

/**
 * After Truecaller or WhatsApp. These ask new customers for a profile even when their name is known already.
 * `celebrate` is what WhatsApp shows in between.
 */
export async function completeOneTapSignIn(rows: UserData, nextRoute?: string, celebrate?: () => Promise<void>) {
  const user = await keepCustomer(rows, rows.mobileNo)
  await celebrate?.()
  if (celebrate) dropPendingLink()
  if (!enableProfileCompletion || !(needsProfile(user) || isOn(user.newUser))) return enter(nextRoute, 'signInScreen')
  if (phoneOs() === 'android') NavigationService.navigate(Screens.LoginProfileUpdateScreen, profileOf(user, nextRoute))
  else NavigationService.replace(Screens.LoginProfileUpdateScreen, profileOf(user, nextRoute))
}

/** After the code of an e-mail. These accounts go by the area that somebody lives in. */
export async function completeEmailSignIn(rows: UserData) {
  await keepCustomer(rows, rows.mobileNo ?? rows.phone)
  dispatchAction({ type: UPDATE_IS_LOGGED_IN, isLoggedIn: true })
  await setIsLoggedIn(true)
  if (await getAreaData()) NavigationService.navigateAndReset(Screens.HomeScreen)
  else NavigationService.navigateAndReset(Screens.CitySelectorScreen, { source: 'login' })
}

/** The sign-in link has led here and leads nowhere else. The link manager may write it a moment after us. */
function dropPendingLink() {
  const drop = () => dispatchAction({ type: UPDATE_DEEP_LINK_BUSINESS_URI, deepLinkBusinessUri: null })
  drop()
  setTimeout(drop, 100)
}
