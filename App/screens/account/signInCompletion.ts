import { enableProfileCompletion } from '../../config/flags'
import { Screens } from '../../config/Screens'
import { UPDATE_USER_DATA } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { phoneOs } from '../../platform/phoneOs'
import { showToast } from '../../platform/toasts'
import { isOn, type Loose } from '../../records/readers'
import type { UserData } from '../../records/user'
import { fbSetUserDataEvent, fbSetUserIdEvent } from '../../services/analytics/analyticsEvents'
import { markSignedIn } from '../../services/session/markSignedIn'
import { routeAfterLogin } from '../../services/session/routeAfterLogin'
import { needsProfile } from '../../services/session/userRecord'
import { getAreaData } from '../../services/storage/areaStore'
import { saveUserData, setIsLoggedIn } from '../../services/storage/storageHelpers'
import { removeCountryCode } from '../../services/texts/commonUtils'
import { forgetCurrentNumber } from './phoneSignIn'

export function reportCustomer({ contactMappingId, email, name }: UserData, mobile: string) {
  void fbSetUserIdEvent(contactMappingId)
  void fbSetUserDataEvent(mobile, email, name)
}

/** Stores the customer of an accepted sign-in. `markSignedIn` follows, for some only after the profile form. */
async function storeCustomer(rows: UserData, mobile: Loose): Promise<UserData> {
  forgetCurrentNumber()
  const user = { ...rows, phone: removeCountryCode(mobile) }
  await saveUserData(user)
  dispatchAction({ type: UPDATE_USER_DATA, userData: user })
  return user
}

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

/** A late reply can arrive when the customer has left the sign-in pages: then the current screen stays open. */
export async function completeCodeSignIn(rows: UserData, mobile: string, nextRoute?: string) {
  const routes = NavigationService.getNavigator()?.getRootState()?.routes
  const hasLeft = routes && !routes.some(({ name }) => name === Screens.LoginScreen)
  const user = await storeCustomer(rows, mobile)
  if (enableProfileCompletion && needsProfile(user)) {
    const openForm = hasLeft ? NavigationService.navigate : NavigationService.navigateAndReset
    return openForm(Screens.LoginProfileUpdateScreen, toProfileParams(user, nextRoute))
  }
  await markSignedIn()
  if (hasLeft) showToast('You are signed in')
  else await routeAfterLogin(nextRoute, 'codeScreen')
}

/**
 * New customers of Truecaller and WhatsApp get the profile form even if the server knows their name. `showSuccess` runs
 * before the next screen opens.
 */
export async function completeOneTapSignIn(rows: UserData, nextRoute?: string, showSuccess?: () => Promise<void>) {
  const user = await storeCustomer(rows, rows.mobileNo)
  const asksProfile = enableProfileCompletion && (needsProfile(user) || isOn(user.newUser))
  // WhatsApp's link works only once, so the sign-in must survive a reload while its success is shown.
  if (!asksProfile) await setIsLoggedIn(true)
  await showSuccess?.()
  if (!asksProfile) {
    await markSignedIn()
    return routeAfterLogin(nextRoute, 'signInScreen')
  }
  if (phoneOs() === 'android')
    NavigationService.navigate(Screens.LoginProfileUpdateScreen, toProfileParams(user, nextRoute))
  else NavigationService.replace(Screens.LoginProfileUpdateScreen, toProfileParams(user, nextRoute))
}

/** Customers with an e-mail account choose an area of a city, not an outlet. */
export async function completeEmailSignIn(rows: UserData) {
  await storeCustomer(rows, rows.mobileNo ?? rows.phone)
  await markSignedIn()
  if (await getAreaData()) NavigationService.navigateAndReset(Screens.HomeScreen)
  else NavigationService.navigateAndReset(Screens.CitySelectorScreen, { source: 'login' })
}
