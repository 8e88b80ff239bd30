/*
 * Fades a white card in over a dark backdrop, above the screens. The card goes through `Portal`,
 * so it's drawn by a mounted `OverlayHost` and disappears when the owner stops rendering this
 * component: there is no visibility flag and no closing animation. The backdrop has no press
 * handler; `onClose` is just handed to `registerOpenSheet`.
 */
import { type ReactNode, useEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { registerOpenSheet } from '../../core/openSheets'
import { FocusTrap } from '../../platform/FocusTrap'
import { isBrowser } from '../../platform/phoneOs'
import { Colors } from '../../theme/Colors'
import { Heading } from '../AppText'
import { Portal } from './OverlayHost'

type ModalDialogProps = { title?: string; children: ReactNode; onClose: () => void }

export function ModalDialog({ title, children, onClose }: ModalDialogProps) {
  const [opacity] = useState(() => new Animated.Value(0))
  useEffect(() => {
    Animated.timing(opacity, { toValue: 1, duration: 200, useNativeDriver: !isBrowser }).start()
  }, [opacity])
  // Has no dependency list on purpose: it registers again after each render, so that the
  // registered callback is the owner's latest `onClose`.
  useEffect(() => registerOpenSheet(onClose))
  return (
    <Portal>
      <Animated.View style={[styles.backdrop, { opacity }]}>
        <View role="dialog" aria-modal accessibilityLabel={title} style={styles.card}>
          <FocusTrap />
          {title && <Heading style={styles.title}>{title}</Heading>}
          {children}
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
})
