import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { CtaButton } from '../../../Components/buttons/CtaButton'
import { Icon } from '../../../Components/Icon'
import { FONT_STYLE } from '../../../config/brand'
import { useAppState } from '../../../core/AppContext'
import { announce } from '../../../platform/announce'
import { FocusTrap } from '../../../platform/FocusTrap'
import { Image } from '../../../platform/Image'
import { openOutletSelector } from '../../../services/outlets/outletSelector'
import { joinTexts } from '../../../services/texts/commonUtils'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'

/** For screen readers */
const MESSAGE = 'Outlet is currently closed'

/** Covers the home screen if the outlet takes no orders. The only button leads to other outlets. */
export function OutletClosedView({ onClose }: { onClose?: () => void }) {
  const { locality, city } = useAppState(state => state.currentStoreData) || {}
  useEffect(() => announce(MESSAGE), [])
  function exploreOthers() {
    onClose?.()
    openOutletSelector()
  }
  return (
    <View role="alertdialog" aria-modal aria-label={MESSAGE} style={styles.backdrop}>
      <FocusTrap />
      <View style={styles.panel}>
        <Image source={Images.closed_ic} contentFit="contain" style={styles.image} />
        <View style={styles.place}>
          <Icon name="location" size={20} color={Colors.appColor} />
          <AppText style={styles.placeText}>{joinTexts(locality, city)}</AppText>
        </View>
        <View style={styles.texts}>
          <AppText style={styles.text}>Outlet is Currently</AppText>
          <AppText style={styles.closed}>CLOSED</AppText>
        </View>
        <View style={styles.button}>
          <CtaButton text="Explore Other Outlets" onClick={exploreOthers} />
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  backdrop: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 25,
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
  },
  panel: {
    alignSelf: 'stretch',
    alignItems: 'center',
    gap: 15,
    padding: 25,
    borderRadius: 20,
    backgroundColor: Colors.white,
  },
  image: { width: 150, height: 150 },
  place: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  placeText: { flexShrink: 1, fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 17, textAlign: 'center' },
  texts: { alignItems: 'center' },
  text: { fontSize: 15, color: Colors.grey2 },
  closed: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 36, color: '#FF4223' },
  button: { alignSelf: 'stretch' },
})
