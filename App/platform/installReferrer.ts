import { getInstallReferrerAsync } from 'expo-application'
import type { InstallReferrer } from './installReferrer.types'
import { phoneOs } from './phoneOs'

/** Only Android's store knows it. */
export const installReferrer: InstallReferrer = async () => {
  if (phoneOs() !== 'android') return null
  try {
    return await getInstallReferrerAsync()
  } catch (error) {
    const { code, message } = error as { code?: string; message?: string }
    console.debug('Failed to get install referrer info!')
    console.debug('Response code: ', code)
    console.debug('Message: ', message)
    return null
  }
}
