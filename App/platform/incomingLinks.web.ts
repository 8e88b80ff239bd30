import type { KeepLink, LaunchLink, OnLink } from './incomingLinks.types'

let pageUrl: string | null = location.href

/** A tab can be opened again after days. By then, the guest has left the table of its link. */
const KEEP_MS = 60 * 60_000

/** Returns the URL once and removes it from the page, or a reload would follow the link again. */
export const launchLink: LaunchLink = async () => {
  const [link, keptAt] = pageUrl?.split('#') ?? []
  pageUrl = null
  if (link) history.replaceState(history.state, '', '/')
  const isOutdated = Boolean(keptAt) && Number(keptAt) < Date.now() - KEEP_MS
  return link && !isOutdated ? link : null
}

// Browsers throw an error for a URL of another site.
export const keepLink: KeepLink = url =>
  history.replaceState(history.state, '', url?.startsWith(`${location.origin}/`) ? `${url}#${Date.now()}` : '/')

/** In browsers a link opens a new page. */
export const onLink: OnLink = () => () => {}
