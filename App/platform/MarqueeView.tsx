import { useEffect, useState } from 'react'
import { Animated, Easing } from 'react-native'
import type { MarqueeViewProps } from './MarqueeView.types'

export function MarqueeView({ distance, passDurationMs, delay, bounce, style, children }: MarqueeViewProps) {
  const [offset] = useState(() => new Animated.Value(0))
  useEffect(() => {
    offset.setValue(0)
    if (!distance) return
    const pass = (toValue: number) =>
      Animated.timing(offset, {
        toValue,
        delay,
        duration: passDurationMs,
        easing: Easing.linear,
        useNativeDriver: true,
        // As an interaction it would keep lists from rendering more rows, because it never ends.
        isInteraction: false,
      })
    const running = Animated.loop(bounce ? Animated.sequence([pass(-distance), pass(0)]) : pass(-distance))
    running.start()
    return () => running.stop()
  }, [offset, distance, passDurationMs, delay, bounce])
  return <Animated.View style={[style, { transform: [{ translateX: offset }] }]}>{children}</Animated.View>
}
