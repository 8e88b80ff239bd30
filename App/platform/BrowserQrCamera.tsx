import { CameraView } from 'expo-camera'
import jsQR from 'jsqr'
import { StyleSheet } from 'react-native'
import type { QrScannerProps } from './QrScanner.types'

/** For browsers without a `BarcodeDetector`. The camera library would load one from another host. */
class QrDetector {
  // One canvas for all frames, because many arrive each second. Not an `OffscreenCanvas`, which older iPhones lack.
  private context = document.createElement('canvas').getContext('2d', { willReadFrequently: true })!

  async detect(image: ImageBitmap) {
    const { context } = this
    const { width, height } = Object.assign(context.canvas, { width: image.width, height: image.height })
    context.drawImage(image, 0, 0)
    const code = jsQR(context.getImageData(0, 0, width, height).data, width, height)
    return code ? [{ format: 'qr_code', rawValue: code.data, cornerPoints: [], boundingBox: new DOMRect() }] : []
  }
}
const globals = globalThis as { BarcodeDetector?: unknown }
globals.BarcodeDetector ??= QrDetector

const BrowserQrCamera = ({ onCode }: QrScannerProps) => (
  <CameraView
    style={StyleSheet.absoluteFill}
    facing="back"
    barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
    onBarcodeScanned={({ data }) => onCode(data)}
  />
)
export default BrowserQrCamera
