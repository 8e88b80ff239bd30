import { lazy, Suspense } from 'react'
import type { CameraPermission, QrScannerProps } from './QrScanner.types'

// Few guests scan, so the reader of codes is loaded when one does.
const BrowserQrCamera = lazy(() => import('./BrowserQrCamera'))

/** The camera's picture, filling its parent, in which codes are read. */
export const QrScanner = (props: QrScannerProps) => (
  <Suspense fallback={null}>
    <BrowserQrCamera {...props} />
  </Suspense>
)

/** A browser keeps its own record of the answer: a refusal can only be taken back there. */
export async function askCameraPermission(): Promise<CameraPermission> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } })
    for (const track of stream.getTracks()) track.stop()
    return 'granted'
  } catch {
    return 'denied'
  }
}
