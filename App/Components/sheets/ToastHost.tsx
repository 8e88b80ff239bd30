/*
 * Listens for toast requests and shows the latest one for a moment. A request is stored together
 * with the edge it belongs to, which starts an effect that announces the text and runs the
 * animation; the end of the animation clears the state again. A request that arrives earlier
 * replaces the state, and the effect's cleanup stops the old animation.
 */
import { useEffect, useRef, useState } from 'react'
import { Animated, Keyboard, StyleSheet } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { announce } from '../../platform/announce'
import { isBrowser } from '../../platform/phoneOs'
import { onToast, type Toast } from '../../platform/toasts'
import { Colors } from '../../theme/Colors'
import { AppText } from '../AppText'

const TOAST_DURATION_MS = 2000

/** Shows one toast at a time. A new toast replaces the previous one. */
export function ToastHost({ isOverSheet = false }: { isOverSheet?: boolean }) {
  const [toast, setToast] = useState<{ request: Toast; isAtTop: boolean } | null>(null)
  // The listener below is registered once and would keep seeing the first render's prop. The ref
  // gives it the current one.
  const isSheetOpen = useRef(isOverSheet)
  isSheetOpen.current = isOverSheet
  const [opacity] = useState(() => new Animated.Value(0))
  // At the bottom, a toast would cover the fields of an open sheet, and an iPhone's keyboard would cover the toast.
  const isAtTop = ({ position }: Toast) => position === 'top' || isSheetOpen.current || Keyboard.isVisible()
  // The edge is decided on arrival and kept, so a toast doesn't jump when a sheet or the keyboard
  // opens or closes while it's visible.
  useEffect(() => onToast(request => setToast({ request, isAtTop: isAtTop(request) })), [])
  useEffect(() => {
    if (!toast) return
    announce(toast.request.text1)
    const fadeTo = (toValue: number) =>
      Animated.timing(opacity, { toValue, duration: 150, useNativeDriver: !isBrowser })
    // Takes 150 + 2000 + 150 = 2300 ms. A replacement fades from the current opacity, so it
    // doesn't blink if the previous toast was fully visible.
    const show = Animated.sequence([fadeTo(1), Animated.delay(TOAST_DURATION_MS), fadeTo(0)])
    // `finished` is false after `stop()`. Without this check, the stopped animation of a replaced
    // toast would remove the new one.
    show.start(({ finished }) => finished && setToast(null))
    return () => show.stop()
  }, [toast, opacity])

  if (!toast) return null
  const { type, text1, topOffset = 20 } = toast.request
  const edge = toast.isAtTop ? { top: topOffset } : { bottom: 90 }
  return (
    <Animated.View role="alert" style={[styles.toast, styles[type], edge, { opacity }]}>
      <AppText style={texts[type]}>{text1}</AppText>
    </Animated.View>
  )
}

const shadow = { boxShadow: '0 2px 8px rgba(0, 0, 0, 0.2)' }
const styles = StyleSheet.create({
  toast: { position: 'absolute', pointerEvents: 'none' },
  plain: {
    alignSelf: 'center',
    maxWidth: '86%',
    paddingHorizontal: 20,
    paddingVertical: 12,
    borderRadius: 24,
    backgroundColor: Colors.dark,
    ...shadow,
  },
  error: {
    left: 15,
    right: 15,
    padding: 16,
    borderRadius: 8,
    borderLeftWidth: 5,
    borderLeftColor: Colors.error,
    backgroundColor: Colors.white,
    ...shadow,
  },
  warningToast: { width: '100%', padding: 12, backgroundColor: Colors.lightOrange, ...shadow },
})
const texts = StyleSheet.create({
  plain: { fontSize: 14, textAlign: 'center', color: Colors.white },
  error: { fontSize: 14, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
  warningToast: { fontSize: 12, textAlign: 'center', color: Colors.orange },
})
