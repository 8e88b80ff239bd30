export type QrScannerProps = {
  /** Comes again and again while a code is in view. */
  onCode: (text: string) => void
}

export type CameraPermission = 'granted' | 'denied' | 'blocked'
