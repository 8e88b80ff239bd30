import { useEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { onBackPress } from '../../platform/backButton'
import { isBrowser } from '../../platform/phoneOs'
import { Colors } from '../../theme/Colors'
import { AppText } from '../AppText'
import { CtaButton } from '../CtaButton'
import { Portal } from '../OverlayHost'

type OrderTypeDialogProps = { label: string; onCancel: () => void; onProceed: () => void }

/** Asks once more, since the cart follows the order type. */
export function OrderTypeDialog({ label, onCancel, onProceed }: OrderTypeDialogProps) {
  const [opacity] = useState(() => new Animated.Value(0))
  useEffect(() => {
    Animated.timing(opacity, { toValue: 1, duration: 200, useNativeDriver: !isBrowser }).start()
  }, [opacity])
  useEffect(() =>
    onBackPress(() => {
      onCancel()
      return true
    }),
  )
  return (
    <Portal>
      <Animated.View style={[styles.backdrop, { opacity }]}>
        <View role="dialog" aria-modal accessibilityLabel="Order Type" style={styles.card}>
          <AppText role="heading" style={styles.title}>
            Order Type
          </AppText>
          <AppText style={styles.text}>
            Are you sure you want to select <AppText style={styles.label}>{label}</AppText> Order Type?
          </AppText>
          <View style={styles.buttons}>
            <View style={styles.button}>
              <CtaButton type="outline" text="CANCEL" onClick={onCancel} />
            </View>
            <View style={styles.button}>
              <CtaButton text="PROCEED" onClick={onProceed} />
            </View>
          </View>
        </View>
      </Animated.View>
    </Portal>
  )
}

const styles = StyleSheet.create({
  backdrop: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'center',
    paddingHorizontal: 25,
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
  },
  card: { gap: 14, padding: 22, borderRadius: 16, backgroundColor: Colors.white },
  title: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 18 },
  text: { fontSize: 15, lineHeight: 24, color: Colors.grey2 },
  label: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 18, color: Colors.black },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 6 },
  button: { flex: 1 },
})
