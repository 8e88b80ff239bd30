import { BusinessData } from '../../config/brand'
import { showDialog } from '../../platform/dialogs'
import { openStorePage } from '../../platform/outsideLinks'
import { isBrowser, phoneOs } from '../../platform/phoneOs'
import { askForReview } from '../../platform/storeReview'
import type { Loose } from '../../records/readers'
import { isHomeFeedInAppReviewShown, setHomeFeedInAppReviewShown } from '../../services/storage/storedLists'

/** Asks once for each order how the customer likes the app. Nobody is asked unbidden about an app that a page isn't. */
export async function askForAppReview(orderId: Loose) {
  const wasAsked = await isHomeFeedInAppReviewShown(orderId)
  if (!wasAsked && !isBrowser) await askForStoreReview(() => setHomeFeedInAppReviewShown(orderId))
}

/** Asks for a word in the store, and goes on once it was given or declined. */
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
