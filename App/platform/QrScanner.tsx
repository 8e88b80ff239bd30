import { Camera, CameraView } from 'expo-camera'
import { StyleSheet } from 'react-native'
import type { CameraPermission, QrScannerProps } from './QrScanner.types'

/** The camera's picture, filling its parent, in which codes are read. */
export const QrScanner = ({ onCode }: QrScannerProps) => (
  <CameraView
    style={StyleSheet.absoluteFill}
    facing="back"
    barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
    onBarcodeScanned={({ data }) => onCode(data)}
  />
)

/** "blocked": the phone will not ask again. */
export async function askCameraPermission(): Promise<CameraPermission> {
  const { granted, canAskAgain } = await Camera.requestCameraPermissionsAsync()
  if (granted) return 'granted'
  return canAskAgain ? 'denied' : 'blocked'
}
