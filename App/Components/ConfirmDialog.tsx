import { type ReactNode, useEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { FONT_STYLE } from '../config/brand'
import { onBackPress } from '../platform/backButton'
import { DialogFocus } from '../platform/DialogFocus'
import { isBrowser } from '../platform/phoneOs'
import { Colors } from '../theme/Colors'
import { AppText } from './AppText'
import { ConfirmButtons } from './ConfirmButtons'
import { Portal } from './OverlayHost'

type ConfirmDialogProps = { title?: string; children: ReactNode; onCancel: () => void; onProceed: () => void }

/** Asks once more before something that can't be taken back lightly. */
export function ConfirmDialog({ title, children, onCancel, onProceed }: ConfirmDialogProps) {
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
        <View role="dialog" aria-modal accessibilityLabel={title} style={styles.card}>
          <DialogFocus />
          {title && (
            <AppText role="heading" style={styles.title}>
              {title}
            </AppText>
          )}
          <AppText style={styles.text}>{children}</AppText>
          <ConfirmButtons onCancel={onCancel} onProceed={onProceed} />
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
})
