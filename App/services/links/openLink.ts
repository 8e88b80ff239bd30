import { openUrl } from '../../platform/outsideLinks'
import { DeepLinkManager } from './DeepLinkManager'
import { canHandleDeepLink } from './deepLinkRouter'

/** Opens a page outside the app; a link of our own is followed here, where it would only open the app once more. */
export function openLink(url: string): unknown {
  return canHandleDeepLink(url) ? DeepLinkManager.handleURL({ url }) : openUrl(url)
}
