import type { LaunchLink, OnLink } from './incomingLinks.types'

// Read at once: the first press already puts another address in its place, for the sake of the back button.
let pageUrl: string | null = location.href

/** The page's address, given out once and then wiped, or a reload would follow the link again. */
export const launchLink: LaunchLink = async () => {
  const link = pageUrl
  pageUrl = null
  if (link) history.replaceState(history.state, '', '/')
  return link
}

/** A link opens a page of its own. */
export const onLink: OnLink = () => () => {}
