import { isAvailableAsync, requestReview } from 'expo-store-review'

/** Shows the store's review dialog in the app. Returns false if there is none. */
export async function askForReview(): Promise<boolean> {
  try {
    if (!(await isAvailableAsync())) return false
    await requestReview()
    return true
  } catch {
    return false
  }
}
