import { useEffect, useRef } from 'react'
import { View } from 'react-native'
import type { MarqueeViewProps } from './MarqueeView.types'

/** The browser runs this animation by itself. The app would have to render any other, frame by frame. */
export function MarqueeView({ distance, passDurationMs, delay, bounce, style, children }: MarqueeViewProps) {
  const view = useRef<View>(null)
  useEffect(() => {
    if (!distance) return
    const duration = (delay + passDurationMs) * (bounce ? 2 : 1)
    const at = (time: number, x: number) => ({ offset: time / duration, transform: `translateX(${x}px)` })
    const there = [at(0, 0), at(delay, 0), at(delay + passDurationMs, -distance)]
    const back = [at(delay + passDurationMs + delay, -distance), at(duration, 0)]
    const element = view.current as unknown as Element
    const running = element.animate(bounce ? [...there, ...back] : there, { duration, iterations: Infinity })
    return () => running.cancel()
  }, [distance, passDurationMs, delay, bounce])
  return (
    <View ref={view} style={style}>
      {children}
    </View>
  )
}
