import * as Application from 'expo-application'
import * as Device from 'expo-device'
import { Platform } from 'react-native'
import type { DeviceInfo } from './deviceInfo.types'

// iPhones return their id asynchronously, so it is requested as soon as the app loads.
let vendorId = ''
if (Platform.OS === 'ios')
  Application.getIosIdForVendorAsync().then(
    id => (vendorId = id ?? ''),
    () => {},
  )

export const deviceInfo = (): DeviceInfo => ({
  appVersion: Application.nativeApplicationVersion ?? '',
  build: Application.nativeBuildVersion ?? '',
  model: Device.modelName ?? '',
  systemName: Device.osName ?? '',
  systemVersion: Device.osVersion ?? '',
  uniqueId: Platform.OS === 'android' ? Application.getAndroidId() : vendorId,
})
