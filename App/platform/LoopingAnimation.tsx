import { useEffect, useState } from 'react'
import { Animated, Easing } from 'react-native'
import type { LoopingAnimationProps } from './LoopingAnimation.types'
import { isMotionReduced } from './reducedMotion'

export function LoopingAnimation({ motion, durationMs, style, ...view }: LoopingAnimationProps) {
  const [width, setWidth] = useState(0)
  const [progress] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (motion === 'across' && isMotionReduced()) return
    const loop = Animated.loop(
      Animated.timing(progress, {
        toValue: 1,
        duration: durationMs,
        easing: Easing.linear,
        useNativeDriver: true,
        // As an interaction it would keep lists from rendering more rows, because it never ends.
        isInteraction: false,
      }),
    )
    loop.start()
    return () => loop.stop()
  }, [progress, motion, durationMs])
  const interpolate = (from: number | string, to: number | string) =>
    progress.interpolate({ inputRange: [0, 1], outputRange: [from, to] as number[] })
  const move =
    motion === 'around' ? { rotate: interpolate('0deg', '360deg') } : { translateX: interpolate(-width, width) }
  return (
    <Animated.View
      {...view}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={[style, { transform: [move] }]}
    />
  )
}
