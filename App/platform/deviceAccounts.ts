import { requireOptionalNativeModule } from 'expo'
import { PermissionsAndroid, Platform } from 'react-native'
import type { ReadGoogleAccounts } from './deviceAccounts.types'

type DeviceAccountsModule = { getAccountNames(type: string): Promise<string[]> }

export const readGoogleAccounts: ReadGoogleAccounts = async () => {
  const deviceAccounts = requireOptionalNativeModule<DeviceAccountsModule>('DeviceAccounts')
  if (!deviceAccounts) return []
  const { READ_CONTACTS, GET_ACCOUNTS } = PermissionsAndroid.PERMISSIONS
  // From Android 8 on, Google's accounts are visible with the permission to read contacts.
  const permission = await PermissionsAndroid.request(Number(Platform.Version) < 26 ? GET_ACCOUNTS : READ_CONTACTS)
  if (permission !== PermissionsAndroid.RESULTS.GRANTED) return []
  const names = await deviceAccounts.getAccountNames('com.google')
  return names.map(name => ({ name }))
}
