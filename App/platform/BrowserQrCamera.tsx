import { CameraView } from 'expo-camera'
import jsQR from 'jsqr'
import { StyleSheet } from 'react-native'
import type { QrScannerProps } from './QrScanner.types'

/** Browsers without a reader of codes get this one; the camera's own stand-in would be fetched from another host. */
class QrDetector {
  async detect(picture: ImageBitmap) {
    const { width, height } = picture
    const context = new OffscreenCanvas(width, height).getContext('2d')!
    context.drawImage(picture, 0, 0)
    const code = jsQR(context.getImageData(0, 0, width, height).data, width, height)
    return code ? [{ format: 'qr_code', rawValue: code.data, cornerPoints: [], boundingBox: new DOMRect() }] : []
  }
}
const browser = globalThis as { BarcodeDetector?: unknown }
browser.BarcodeDetector ??= QrDetector

const BrowserQrCamera = ({ onCode }: QrScannerProps) => (
  <CameraView
    style={StyleSheet.absoluteFill}
    facing="back"
    barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
    onBarcodeScanned={({ data }) => onCode(data)}
  />
)
export default BrowserQrCamera
