import type { KeepLink, LaunchLink, OnLink } from './incomingLinks.types'

let pageUrl: string | null = location.href

/** Returns the URL once and removes it from the page, or a reload would follow the link again. */
export const launchLink: LaunchLink = async () => {
  const link = pageUrl
  pageUrl = null
  if (link) history.replaceState(history.state, '', '/')
  return link
}

// Browsers throw an error for a URL of another site.
export const keepLink: KeepLink = url =>
  history.replaceState(history.state, '', url?.startsWith(`${location.origin}/`) ? url : '/')

/** In browsers a link opens a new page. */
export const onLink: OnLink = () => () => {}
