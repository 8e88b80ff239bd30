import { useRef } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useHoveredRow } from '../platform/hoveredRow'
import { Colors } from '../theme/Colors'
import { Icon, type IconName } from './Icon'

/** Most mice can't scroll sideways: shows arrows on the row under the mouse. */
export function ScrollArrows() {
  const arrows = useRef<View>(null)
  const row = useHoveredRow(arrows)
  if (!row) return null
  const renderArrow = (icon: IconName, direction: 1 | -1, edge: object) => (
    <Pressable tabIndex={-1} onPress={() => row.scrollPage(direction)} style={[styles.arrow, edge]}>
      <Icon name={icon} size={18} color={Colors.black_text} />
    </Pressable>
  )
  return (
    // Keyboards and screen readers scroll the row itself.
    <View ref={arrows} aria-hidden style={[styles.arrows, { top: row.middle, left: row.left, right: row.right }]}>
      {row.hasMoreBefore && renderArrow('chevron-left', -1, { left: 4 })}
      {row.hasMoreAfter && renderArrow('chevron-right', 1, { right: 4 })}
    </View>
  )
}

const SIZE = 36
const styles = StyleSheet.create({
  arrows: { position: 'absolute', pointerEvents: 'box-none' },
  arrow: {
    position: 'absolute',
    top: -SIZE / 2,
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: SIZE / 2,
    backgroundColor: Colors.white,
    boxShadow: '0 1px 6px #00000055',
  },
})
