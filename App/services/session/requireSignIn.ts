import { Screens } from '../../config/Screens'
import { NavigationService } from '../../core/NavigationService'
import { isLoggedIn } from '../storage/storageHelpers'

/** Runs the action if the customer is signed in, and opens the sign-in otherwise. */
export async function requireSignIn(action: () => void) {
  if (await isLoggedIn()) action()
  else NavigationService.navigate(Screens.LoginScreen, { showHome: true })
}
