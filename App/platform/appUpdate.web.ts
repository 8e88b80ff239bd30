import type { AppUpdate } from './appUpdate.types'

/** A web page is always the newest build. */
export const installedBuild: AppUpdate['installedBuild'] = () => Number.MAX_SAFE_INTEGER

export const startUpdate: AppUpdate['startUpdate'] = async () => false

export const restartApp: AppUpdate['restartApp'] = () => location.reload()
