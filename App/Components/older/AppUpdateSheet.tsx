import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { restartApp } from '../../platform/appUpdate'
import { Colors } from '../../theme/Colors'
import { AppText } from '../AppText'
import { Icon } from '../Icon'
import { PressableOpacity } from '../PressableOpacity'
import { BottomSheetWrapper } from '../sheets/BottomSheetWrapper'
import { downloadedPercent, sizeText } from './updateProgress'

type AppUpdateSheetProps = { showSheet?: boolean; receivedBytes: number; totalBytes: number; onClose?: () => void }

/** Shows how much of a new version is downloaded, and restarts the app with it. Nothing shows it yet. */
export function AppUpdateSheet({ showSheet, receivedBytes, totalBytes, onClose }: AppUpdateSheetProps) {
  const { width, height } = useWindowDimensions()
  const percent = downloadedPercent(receivedBytes, totalBytes)
  const isComplete = percent >= 100
  return (
    <BottomSheetWrapper showSheet={showSheet} height={height / 2 - 20} onClose={onClose}>
      <View style={styles.panel}>
        <AppText style={styles.title}>New Update Available!</AppText>
        <AppText>{`${percent}% ( ${sizeText(receivedBytes)} / ${sizeText(totalBytes)} ) is Downloaded`}</AppText>
        <View style={[styles.bar, { width: width - 20 }]}>
          <View style={[styles.filled, { width: `${Math.min(percent, 100)}%` }]} />
        </View>
        <View style={styles.about}>
          <Icon name="stars" size={25} color={Colors.gold} />
          <View style={styles.texts}>
            <AppText style={styles.heading}>About update</AppText>
            <AppText style={styles.text}>
              We Want to Keep Serving You Better. Please Update Our App Version. New Update Contains Several New
              Features, Bug Fixes and Performance Improvement.
            </AppText>
            <AppText style={styles.text}>Please Update Our New App Version</AppText>
          </View>
        </View>
        <PressableOpacity
          style={[styles.button, isComplete && styles.ready]}
          onPress={() => isComplete && restartApp()}
        >
          <AppText style={styles.label}>UPDATE NOW</AppText>
        </PressableOpacity>
      </View>
    </BottomSheetWrapper>
  )
}

const styles = StyleSheet.create({
  panel: { padding: 10, paddingTop: 20, gap: 12, alignItems: 'center', backgroundColor: Colors.white },
  title: { fontSize: 20, fontFamily: FONT_STYLE.INTER_BOLD },
  bar: { height: 8, borderRadius: 4, overflow: 'hidden', backgroundColor: Colors.lightGrey },
  filled: { height: '100%', backgroundColor: Colors.appColor },
  about: { flexDirection: 'row', gap: 10, padding: 15, borderRadius: 10, backgroundColor: Colors.light_gray },
  texts: { flex: 1, gap: 6 },
  heading: { fontSize: 16, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
  text: { lineHeight: 20, color: Colors.grey2 },
  button: { width: '100%', padding: 14, borderRadius: 10, alignItems: 'center', backgroundColor: Colors.grey1 },
  ready: { backgroundColor: Colors.appColor },
  label: { fontFamily: FONT_STYLE.INTER_BOLD, color: Colors.white },
})
