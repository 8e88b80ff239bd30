import { Screens } from '../../config/Screens'
import { NavigationService } from '../../core/NavigationService'
import { isLoggedIn } from '../storage/storageHelpers'

/** Goes on for a customer; anybody else is led to the sign-in, and from there to the home screen. */
export async function requireSignIn(action: () => void) {
  if (await isLoggedIn()) action()
  else NavigationService.navigate(Screens.LoginScreen, { showHome: true })
}
