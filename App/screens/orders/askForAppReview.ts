import { BusinessData } from '../../config/brand'
import { showDialog } from '../../platform/dialogs'
import { openStorePage } from '../../platform/outsideLinks'
import { isBrowser, phoneOs } from '../../platform/phoneOs'
import { askForReview } from '../../platform/storeReview'
import type { Loose } from '../../records/readers'
import { isHomeFeedInAppReviewShown, setHomeFeedInAppReviewShown } from '../../services/storage/storedLists'

/** Asks once for each order how the customer likes the app. A page stands in no store. */
export async function askForAppReview(orderId: Loose) {
  if (isBrowser || (await isHomeFeedInAppReviewShown(orderId))) return
  const remember = () => setHomeFeedInAppReviewShown(orderId)
  if (await askForReview()) return void (await remember())
  const store = phoneOs() === 'android' ? 'Play Store' : 'App Store'
  showDialog(`Love using ${BusinessData.DISPLAY_NAME}?`, `Rate us on ${store}`, [
    { text: 'Maybe Later', onPress: () => void remember() },
    {
      text: 'Rate Now',
      onPress() {
        openStorePage()
        void remember()
      },
    },
  ])
}
