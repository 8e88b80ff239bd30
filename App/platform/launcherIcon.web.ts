import { DEFAULT_APP_ICON } from '../config/brand'
import type { LauncherIcon } from './launcherIcon.types'

// Web pages have no app icon.
export const launcherIcon: LauncherIcon['launcherIcon'] = async () => DEFAULT_APP_ICON
export const setLauncherIcon: LauncherIcon['setLauncherIcon'] = async () => false
