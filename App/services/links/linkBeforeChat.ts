import { getAppState } from '../../core/AppContext'
import { getLinkBeforeChat, saveLinkBeforeChat } from '../storage/storageHelpers'
import { HOUR_MS, timeSince } from '../texts/dateHelpers'

/**
 * Stores the link that waits for the sign-in. The sign-in link in a chat starts the app anew: in another tab of the
 * browser, or because the phone has closed the app meanwhile.
 */
export function storeLinkBeforeChat() {
  const { deepLinkBusinessUri, deepLinkUrl } = getAppState()
  void saveLinkBeforeChat(deepLinkBusinessUri ? { link: deepLinkUrl, storedAt: Date.now() } : null)
}

/** Returns the link once, and only within an hour, or else an empty text: later, the guest has left the table. */
export async function takeLinkBeforeChat(): Promise<string> {
  const stored = await getLinkBeforeChat()
  await saveLinkBeforeChat(null)
  return stored && timeSince(stored.storedAt) < HOUR_MS ? stored.link : ''
}
