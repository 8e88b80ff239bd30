import type { LaunchLink, OnLink } from './incomingLinks.types'

// Read at import, because the first press replaces the URL for the sake of the back button.
let pageUrl: string | null = location.href

/** Returns the URL once and removes it from the page, or a reload would follow the link again. */
export const launchLink: LaunchLink = async () => {
  const link = pageUrl
  pageUrl = null
  if (link) history.replaceState(history.state, '', '/')
  return link
}

/** In browsers a link opens a new page. */
export const onLink: OnLink = () => () => {}
