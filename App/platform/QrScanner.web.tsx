import { lazy, Suspense, useState } from 'react'
import { restartIfOutdated } from './appUpdate'
import type { CameraPermission, QrScannerProps } from './QrScanner.types'

/** Few customers scan a code, so the reader is loaded on first use. */
const loadCamera = () =>
  import('./BrowserQrCamera').catch(async error => {
    await restartIfOutdated()
    throw error
  })

/** Fills its parent with the camera image, and reports the QR codes in it. */
export function QrScanner(props: QrScannerProps) {
  // Not outside the component: `lazy` never tries again after a failure.
  const [BrowserQrCamera] = useState(() => lazy(loadCamera))
  return (
    <Suspense fallback={null}>
      <BrowserQrCamera {...props} />
    </Suspense>
  )
}

/** After a refusal, the customer can only change it in the browser. */
export async function askCameraPermission(): Promise<CameraPermission> {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } })
    for (const track of stream.getTracks()) track.stop()
    return 'granted'
  } catch {
    return 'denied'
  }
}
