export type DeviceInfo = {
  /** The version of the installed app */
  appVersion: string
  build: string
  model: string
  systemName: string
  systemVersion: string
  /** Identifies this device as long as the app stays installed */
  uniqueId: string
}
