import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { CtaButton } from '../../Components/buttons/CtaButton'
import { Toolbar } from '../../Components/toolbar/Toolbar'
import { FONT_STYLE } from '../../config/brand'
import { Screens } from '../../config/Screens'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { AnimationView } from '../../platform/AnimationView'
import { explainCameraSettings } from '../../platform/explainCameraSettings'
import { askCameraPermission } from '../../platform/QrScanner'
import { showToast } from '../../platform/toasts'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Images } from '../../theme/Images'
import { useLeaveOnce } from './scanFlow'

/** Explains the scan and asks for the camera permission. */
export function ScanAndOrderScreen({ route }: ScreenProps<'ScanAndOrderScreen'>) {
  const flow = route.params ?? {}
  const { leave, isLeft } = useLeaveOnce(() => flow.showSelectOrderTypeBottomSheet?.())

  async function openScanner() {
    const access = await askCameraPermission()
    if (isLeft.current) return
    if (access === 'granted') return NavigationService.replace(Screens.QrCodeScanScreen, flow)
    if (access === 'blocked') return void setTimeout(explainCameraSettings, 200)
    showToast('Camera permission is required to scan QR code')
    leave()
  }

  return (
    <View style={styles.screen}>
      <Toolbar type="normal" toolbarTitle="Scan and Order" onBackPress={leave} />
      <View style={styles.body}>
        <View style={styles.card}>
          <AppText style={styles.heading}>Scan and Order</AppText>
          <AppText style={styles.text}>Please Scan QR Code on your table to place an order</AppText>
          <AnimationView source={Images.qr_code_lottie} loop autoPlay style={styles.animation} />
        </View>
      </View>
      <CtaButton isV2Button text="Scan and Continue" onClick={() => void openScanner()} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.homeBg },
  body: { flex: 1, justifyContent: 'center', padding: 20 },
  card: {
    alignItems: 'center',
    padding: 30,
    gap: 10,
    borderRadius: 20,
    backgroundColor: Colors.white,
    ...Helpers.elevatedCard,
  },
  heading: { fontSize: 20, fontFamily: FONT_STYLE.INTER_BOLD },
  text: { fontSize: 15, lineHeight: 21, textAlign: 'center', color: Colors.gray_text },
  animation: { width: 200, height: 200, marginTop: 10 },
})
