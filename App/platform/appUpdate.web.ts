import type { AppUpdate } from './appUpdate.types'

/** A web page is always the newest build. */
export const installedBuild: AppUpdate['installedBuild'] = () => Number.MAX_SAFE_INTEGER

export const startUpdate: AppUpdate['startUpdate'] = async () => false

export const restartApp: AppUpdate['restartApp'] = () => location.reload()

/** Set by `scripts/pageScript.js`, which `npm run dev` doesn't use */
const page = globalThis as { reloadIfOutdated?: AppUpdate['restartIfOutdated'] }
export const restartIfOutdated: AppUpdate['restartIfOutdated'] = async () => (await page.reloadIfOutdated?.()) ?? false
