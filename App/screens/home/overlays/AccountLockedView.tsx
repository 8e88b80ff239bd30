import { useEffect, useRef } from 'react'
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { CtaButton } from '../../../Components/buttons/CtaButton'
import { Portal } from '../../../Components/sheets/OverlayHost'
import { FONT_STYLE } from '../../../config/brand'
import { useAppState } from '../../../core/AppContext'
import { onBackPress } from '../../../platform/backButton'
import { FocusTrap } from '../../../platform/FocusTrap'
import { Image } from '../../../platform/Image'
import { animationDuration } from '../../../platform/animationDuration'
import { callNumber } from '../../../platform/outsideLinks'
import { isBrowser } from '../../../platform/phoneOs'
import { logoutAndReset } from '../../../services/session/logoutAndReset'
import { isValidNumber } from '../../../services/texts/commonUtils'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'

type AccountLockedViewProps = { show: boolean; onClose: () => void }

/** Tells customers that the server has locked their number. The only button signs them out. */
export const AccountLockedView = ({ show, onClose }: AccountLockedViewProps) =>
  show ? (
    <Portal>
      <LockedNotice onClose={onClose} />
    </Portal>
  ) : null

function LockedNotice({ onClose }: Pick<AccountLockedViewProps, 'onClose'>) {
  const { width, height } = useWindowDimensions()
  const contactNumber = useAppState(state => (state.currentStoreData || {}).contactNumber)
  const canCall = isValidNumber(contactNumber)
  const offset = useRef(new Animated.Value(height)).current
  useEffect(() => {
    Animated.timing(offset, { toValue: 0, duration: animationDuration(300), useNativeDriver: !isBrowser }).start()
  }, [offset])
  useEffect(() => onBackPress(() => true), [])

  function signOut() {
    onClose()
    void logoutAndReset({ refreshHomeOnIos: true })
    // Delayed, so that the dialler opens above the screen to which the sign-out leads
    if (canCall) setTimeout(() => callNumber(contactNumber), 200)
  }
  return (
    <Animated.View role="alertdialog" aria-modal style={[styles.backdrop, { transform: [{ translateY: offset }] }]}>
      <FocusTrap />
      <View style={[styles.card, { width: width - 50 }]}>
        <Image source={Images.ic_warning2} style={styles.image} />
        <AppText style={styles.text}>
          Your number has been locked. Please reach out to our customer support for further assistance.
        </AppText>
        <CtaButton text={canCall ? 'Contact Support' : 'Try Logging in Again'} onClick={signOut} />
      </View>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.7)' },
  card: {
    gap: 20,
    paddingVertical: 20,
    paddingHorizontal: 20,
    borderRadius: 8,
    backgroundColor: Colors.white,
    boxShadow: '0 4px 16px rgba(0, 0, 0, 0.25)',
  },
  image: { width: 100, height: 100, alignSelf: 'center' },
  text: {
    fontFamily: FONT_STYLE.INTER_MEDIUM,
    fontSize: 18,
    lineHeight: 25,
    textAlign: 'center',
    color: Colors.blackText,
  },
})
