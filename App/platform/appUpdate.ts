/*
 * Updates the app through the store and restarts it on phones, where no scripts can be outdated.
 */
import { reloadAppAsync } from 'expo'
import { nativeBuildVersion } from 'expo-application'
import { checkAndStartUpdate } from 'expo-in-app-updates'
import type { AppUpdate } from './appUpdate.types'

/**
 * A missing version parses to NaN, for which "less than" is always false, so it becomes 0.
 */
export const installedBuild: AppUpdate['installedBuild'] = () => Number.parseInt(nativeBuildVersion ?? '', 10) || 0

export const startUpdate: AppUpdate['startUpdate'] = () => checkAndStartUpdate(true)

export const restartApp: AppUpdate['restartApp'] = () => void reloadAppAsync('The customer takes the new version')

export const restartIfOutdated: AppUpdate['restartIfOutdated'] = async () => false
