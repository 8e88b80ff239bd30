export type DeviceInfo = {
  /** The version under which the phone knows the installed app */
  appVersion: string
  build: string
  model: string
  systemName: string
  systemVersion: string
  /** Tells this device from all others, for as long as the app stays installed */
  uniqueId: string
}
