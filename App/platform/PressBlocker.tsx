import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { DOUBLE_PRESS_RADIUS as RADIUS, usePressBlock } from './blockPresses'

/**
 * Covers only the area around the last press, because a swipe that starts on the cover doesn't scroll the page. A view
 * that becomes the responder for presses instead would stop all scrolling on iPhones.
 */
export function PressBlocker() {
  const { top } = useSafeAreaInsets()
  const block = usePressBlock()
  if (!block) return null
  const { lastPress } = block
  // Phones measure touches from the top of the screen, but this view starts below the status bar.
  const area = lastPress && { left: lastPress.pageX - RADIUS, top: lastPress.pageY - top - RADIUS }
  // Not collapsable: phones would otherwise leave out an empty view.
  return <View collapsable={false} style={area ? [styles.area, area] : StyleSheet.absoluteFill} />
}

const styles = StyleSheet.create({ area: { position: 'absolute', width: 2 * RADIUS, height: 2 * RADIUS } })
