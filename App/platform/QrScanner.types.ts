export type QrScannerProps = {
  /** Called repeatedly while a code is visible. */
  onCode: (text: string) => void
}

export type CameraPermission = 'granted' | 'denied' | 'blocked'
