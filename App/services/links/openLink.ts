import { openUrl } from '../../platform/outsideLinks'
import { DeepLinkManager } from './DeepLinkManager'
import { canHandleDeepLink } from './deepLinkRouter'

/** Links to our own site are followed inside the app, because the phone would only open the app again. */
export function openLink(url: string): unknown {
  return canHandleDeepLink(url) ? DeepLinkManager.handleURL({ url }) : openUrl(url)
}
