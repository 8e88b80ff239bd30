import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useBlock } from './blockPresses'

/** The two presses of a double press are nearer to each other, also on a tram. */
const RADIUS = 60

/**
 * Covers the place of the last press, and no more, because a swipe that starts here doesn't scroll the page below. Taking
 * presses as their responder instead would stop all scrolling on iPhones.
 */
export function PressBlocker() {
  const { top } = useSafeAreaInsets()
  const block = useBlock()
  if (!block) return null
  const { lastPress } = block
  // The app starts below the status bar, positions of touches above it.
  const area = lastPress && { left: lastPress.x - RADIUS, top: lastPress.y - top - RADIUS }
  // Not collapsable: phones would otherwise leave out an empty view.
  return <View collapsable={false} style={area ? [styles.area, area] : StyleSheet.absoluteFill} />
}

const styles = StyleSheet.create({ area: { position: 'absolute', width: 2 * RADIUS, height: 2 * RADIUS } })
