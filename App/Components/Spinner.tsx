import { useEffect, useState } from 'react'
import { Animated, Easing } from 'react-native'
import Svg, { Circle } from 'react-native-svg'
import { isBrowser } from '../platform/phoneOs'

type SpinnerProps = { size: number; width: number; color: string }

/** A ring with a gap that turns for as long as it is drawn. */
export function Spinner({ size, width, color }: SpinnerProps) {
  const [turn] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const loop = Animated.loop(
      Animated.timing(turn, { toValue: 1, duration: 900, easing: Easing.linear, useNativeDriver: !isBrowser }),
    )
    loop.start()
    return () => loop.stop()
  }, [turn])

  const radius = (size - width) / 2
  const round = 2 * Math.PI * radius
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] })
  return (
    <Animated.View
      accessibilityRole="progressbar"
      accessibilityLabel="Loading"
      style={{ width: size, height: size, transform: [{ rotate }] }}
    >
      <Svg width={size} height={size}>
        <Circle
          cx={size / 2}
          cy={size / 2}
          r={radius}
          fill="none"
          stroke={color}
          strokeWidth={width}
          strokeLinecap="round"
          strokeDasharray={[round * 0.72, round * 0.28]}
        />
      </Svg>
    </Animated.View>
  )
}
