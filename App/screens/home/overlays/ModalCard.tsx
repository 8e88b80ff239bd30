import { type ReactNode, useEffect, useRef, useState } from 'react'
import { Animated, Dimensions, StyleSheet, View } from 'react-native'
import { Portal } from '../../../Components/sheets/OverlayHost'
import { onBackPress } from '../../../platform/backButton'
import { FocusTrap } from '../../../platform/FocusTrap'
import { animationDuration } from '../../../platform/animationDuration'
import { isBrowser } from '../../../platform/phoneOs'
import { Colors } from '../../../theme/Colors'

/** Shows a card over the dimmed page. Meanwhile, the back button only calls `onBack`. */
export function ModalCard({ label, onBack, children }: { label: string; onBack?: () => void; children: ReactNode }) {
  const [offset] = useState(() => new Animated.Value(Dimensions.get('window').height))
  const newestOnBack = useRef(onBack)
  newestOnBack.current = onBack
  useEffect(() => {
    Animated.timing(offset, { toValue: 0, duration: animationDuration(250), useNativeDriver: !isBrowser }).start()
    return onBackPress(() => {
      newestOnBack.current?.()
      return true
    })
  }, [offset])
  return (
    <Portal>
      <View style={styles.page}>
        <Animated.View
          role="dialog"
          aria-modal
          aria-label={label}
          style={[styles.card, { transform: [{ translateY: offset }] }]}
        >
          <FocusTrap />
          {children}
        </Animated.View>
      </View>
    </Portal>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', paddingHorizontal: 25, backgroundColor: 'rgba(0, 0, 0, 0.7)' },
  card: { padding: 20, borderRadius: 12, backgroundColor: Colors.white },
})
