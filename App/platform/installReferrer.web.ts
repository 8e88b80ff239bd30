import type { InstallReferrer } from './installReferrer.types'
import { pageStorage } from './keyValueStore.web'

const KEY = 'install_referrer'

// Stored, because the customer may sign up in another tab: a link in a chat opens one. Invitations call the code
// `referral`, the store of Android `referrer`.
const query = globalThis.location?.search.slice(1).replace(/(^|&)referr(al|er)=/i, '$1referrer=')
// After a reload, the page has its link in lower case, but a code can need its capital letters.
const isReload = query === pageStorage.getItem(KEY)?.toLowerCase()
if (query?.includes('referrer=') && !isReload) pageStorage.setItem(KEY, query)

export const installReferrer: InstallReferrer = async () => pageStorage.getItem(KEY)
