import { useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import Svg, { Line } from 'react-native-svg'
import { Colors } from '../theme/Colors'

type DashedLineProps = {
  isVertical?: boolean
  color?: string
  thickness?: number
  dash?: number
  gap?: number
  /** Without a length here, the line fills its parent. */
  style?: StyleProp<ViewStyle>
}

/** Drawn as SVG because iPhones can't dash the border of a single side. */
export function DashedLine(props: DashedLineProps) {
  const { isVertical, color = Colors.separator, thickness = 1, dash = 5, gap = 4, style } = props
  const [size, setSize] = useState({ width: 0, height: 0 })
  const middle = thickness / 2
  const ends = isVertical
    ? { x1: middle, y1: 0, x2: middle, y2: size.height }
    : { x1: 0, y1: middle, x2: size.width, y2: middle }
  return (
    <View
      onLayout={event => setSize(event.nativeEvent.layout)}
      style={[isVertical ? { width: thickness, flexGrow: 1 } : { height: thickness, alignSelf: 'stretch' }, style]}
    >
      <Svg width={size.width} height={size.height} style={styles.svg}>
        <Line {...ends} stroke={color} strokeWidth={thickness} strokeDasharray={[dash, gap]} />
      </Svg>
    </View>
  )
}

// Absolute, so that the line can also shrink with its parent.
const styles = StyleSheet.create({ svg: { position: 'absolute' } })
