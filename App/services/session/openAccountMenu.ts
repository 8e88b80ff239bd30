import { Screens } from '../../config/Screens'
import { NavigationService } from '../../core/NavigationService'
import { isLoggedIn } from '../storage/storageHelpers'

/** Opens the sign-in instead if the customer is signed out. */
export async function openAccountMenu() {
  if (await isLoggedIn()) return NavigationService.navigate(Screens.MapStore, { showBackPress: true })
  NavigationService.navigate(Screens.LoginScreen, { Mapstore: 'MapStore', showHome: true })
}
