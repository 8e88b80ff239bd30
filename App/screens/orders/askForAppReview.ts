import { BusinessData } from '../../config/brand'
import { showDialog } from '../../platform/dialogs'
import { openStorePage } from '../../platform/outsideLinks'
import { isBrowser, phoneOs } from '../../platform/phoneOs'
import { askForReview } from '../../platform/storeReview'
import type { Loose } from '../../records/readers'
import { isHomeFeedInAppReviewShown, setHomeFeedInAppReviewShown } from '../../services/storage/storedLists'

/** Asks for an app review, once per order. Browsers have no app store. */
export async function askForAppReview(orderId: Loose) {
  const wasAsked = await isHomeFeedInAppReviewShown(orderId)
  if (!wasAsked && !isBrowser) await askForStoreReview(() => setHomeFeedInAppReviewShown(orderId))
}

/** Asks for a review in the app store, then calls `onDone`, also if the customer declines. */
export async function askForStoreReview(onDone: () => unknown): Promise<void> {
  const isAsked = await askForReview()
  if (isAsked) return void (await onDone())
  const store = phoneOs() === 'android' ? 'Play Store' : 'App Store'
  showDialog(`Love using ${BusinessData.DISPLAY_NAME}?`, `Rate us on ${store}`, [
    { text: 'Maybe Later', onPress: onDone },
    {
      text: 'Rate Now',
      onPress() {
        openStorePage()
        onDone()
      },
    },
  ])
}
