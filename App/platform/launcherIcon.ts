/*
 * Reads and sets the app icon through `expo-alternate-app-icons`, which uses null for the default
 * icon, so both functions translate between null and `DEFAULT_APP_ICON`.
 */
import {
  type AlternateAppIcons,
  getAppIconName,
  setAlternateAppIcon,
  supportsAlternateIcons,
} from 'expo-alternate-app-icons'
import { DEFAULT_APP_ICON } from '../config/brand'
import type { LauncherIcon } from './launcherIcon.types'

export const launcherIcon: LauncherIcon['launcherIcon'] = async () => getAppIconName() ?? DEFAULT_APP_ICON

export const setLauncherIcon: LauncherIcon['setLauncherIcon'] = async name => {
  if (!supportsAlternateIcons) return false
  await setAlternateAppIcon(name === DEFAULT_APP_ICON ? null : (name as AlternateAppIcons))
  return true
}
