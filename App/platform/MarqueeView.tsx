import { useEffect, useState } from 'react'
import { Animated, Easing } from 'react-native'
import type { MarqueeViewProps } from './MarqueeView.types'

export function MarqueeView({ way, passTime, delay, bounce, style, children }: MarqueeViewProps) {
  const [offset] = useState(() => new Animated.Value(0))
  useEffect(() => {
    offset.setValue(0)
    if (!way) return
    const pass = (toValue: number) =>
      Animated.timing(offset, {
        toValue,
        delay,
        duration: passTime,
        easing: Easing.linear,
        useNativeDriver: true,
        // Lists draw their further rows only after all interactions, and this one never ends.
        isInteraction: false,
      })
    const running = Animated.loop(bounce ? Animated.sequence([pass(-way), pass(0)]) : pass(-way))
    running.start()
    return () => running.stop()
  }, [offset, way, passTime, delay, bounce])
  return <Animated.View style={[style, { transform: [{ translateX: offset }] }]}>{children}</Animated.View>
}
