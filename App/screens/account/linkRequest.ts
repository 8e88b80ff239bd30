import { getData, removeValue, storeData } from '../../services/storage/storageHelpers'

// Stores when the customer requested a sign-in link. A link doesn't show who has requested it, so for some time any
// link counts as requested.

const KEY = 'sign_in_link_requested'
const VALID_MS = 60 * 60_000

/** Call it before WhatsApp opens, because the phone may close the app in the meantime. */
export const saveLinkRequest = () => storeData(KEY, String(Date.now()))
/** Call it after each sign-in: a request allows only one. */
export const clearLinkRequest = () => removeValue(KEY)

export async function isLinkRequested(): Promise<boolean> {
  const requestedAt = await getData(KEY)
  return Math.abs(Date.now() - Number(requestedAt)) < VALID_MS
}
