import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { Loader } from '../../Components/states/Loader'
import { Spinner } from '../../Components/states/Spinner'
import { Toolbar } from '../../Components/toolbar/Toolbar'
import { FONT_STYLE } from '../../config/brand'
import type { ScreenProps } from '../../core/routes'
import { AnimationView } from '../../platform/AnimationView'
import { QrScanner } from '../../platform/QrScanner'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { useTableScan } from './useTableScan'

/** Scans the QR code on the table. */
export function QrCodeScanScreen({ route }: ScreenProps<'QrCodeScanScreen'>) {
  const { stage, onCode, leave } = useTableScan(route.params ?? {})
  return (
    <View style={styles.screen}>
      <Toolbar type="normal" toolbarTitle="Scan QR Code" onBackPress={leave} />
      {stage === 'accepted' ? (
        <View style={styles.centre}>
          <AnimationView source={Images.success_tick_animation} autoPlay style={styles.tick} />
          <AppText style={styles.accepted}>Dine-In order type selected</AppText>
        </View>
      ) : (
        <View style={styles.camera}>
          <View style={styles.centre}>
            <Spinner size={40} width={3} color={Colors.white} />
          </View>
          <QrScanner onCode={onCode} />
          <View style={styles.marker} />
        </View>
      )}
      <Loader show={stage === 'checking'} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  camera: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden', backgroundColor: Colors.dark },
  centre: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
  marker: {
    pointerEvents: 'none',
    width: 240,
    height: 240,
    borderWidth: 3,
    borderRadius: 20,
    borderColor: Colors.white,
  },
  tick: { width: 150, height: 150 },
  accepted: { fontSize: 18, fontFamily: FONT_STYLE.INTER_BOLD, color: Colors.limegreen },
})
