import type { InstallReferrer } from './installReferrer.types'

// Read at import, because the URL is removed once the app has started.
const query = globalThis.location?.search.slice(1) ?? ''

export const installReferrer: InstallReferrer = async () => query || null
