import { Camera, CameraView } from 'expo-camera'
import { StyleSheet } from 'react-native'
import type { CameraPermission, QrScannerProps } from './QrScanner.types'

/** Fills its parent with the camera image, and reports the QR codes in it. */
export const QrScanner = ({ onCode }: QrScannerProps) => (
  <CameraView
    style={StyleSheet.absoluteFill}
    facing="back"
    barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
    onBarcodeScanned={({ data }) => onCode(data)}
  />
)

/** Returns "blocked" if the phone won't ask again. */
export async function askCameraPermission(): Promise<CameraPermission> {
  const { granted, canAskAgain } = await Camera.requestCameraPermissionsAsync()
  if (granted) return 'granted'
  return canAskAgain ? 'denied' : 'blocked'
}
