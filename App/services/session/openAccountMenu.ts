import { Screens } from '../../config/Screens'
import { NavigationService } from '../../core/NavigationService'
import { isLoggedIn } from '../storage/storageHelpers'

/** Opens the account menu; for a customer who is signed out, the sign-in. */
export async function openAccountMenu() {
  if (await isLoggedIn()) return NavigationService.navigate(Screens.MapStore, { showBackPress: true })
  NavigationService.navigate(Screens.LoginScreen, { Mapstore: 'MapStore', showHome: true })
}
