import { checkInstalledApps } from 'expo-check-installed-apps'
import type { IsInstalled } from './installedApps.types'
import { phoneOs } from './phoneOs'

export const isInstalled: IsInstalled = async ({ androidPackage, iosScheme }) => {
  const name = phoneOs() === 'android' ? androidPackage : iosScheme
  try {
    return (await checkInstalledApps([name]))[name] === true
  } catch {
    return false
  }
}
