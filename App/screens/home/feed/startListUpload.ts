import { Screens } from '../../../config/Screens'
import { NavigationService } from '../../../core/NavigationService'
import { pickImage } from '../../../platform/imagePicker'
import { showFailure } from '../../../platform/toasts'
import { isLoggedIn } from '../../../services/storage/storageHelpers'

/** Starts an order from a photo of the customer's list. It replaces all screens, because it has a cart of its own. */
export async function startListUpload() {
  if (!(await isLoggedIn())) return NavigationService.navigate(Screens.LoginScreen, { From: 'home', showHome: true })
  const image = await pickImage('Select Avatar').catch(() => void showFailure())
  if (!image) return
  NavigationService.navigateAndReset(Screens.UploadScreen, { orderactive: image.uri, ressponsss: image })
}
