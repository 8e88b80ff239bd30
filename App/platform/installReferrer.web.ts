import type { InstallReferrer } from './installReferrer.types'

// Read at once: the address is wiped as soon as the app has started.
const query = globalThis.location?.search.slice(1) ?? ''

export const installReferrer: InstallReferrer = async () => query || null
