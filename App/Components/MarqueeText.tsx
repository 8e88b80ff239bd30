import { type ReactNode, useEffect, useState } from 'react'
import { Animated, Easing, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { isBrowser } from '../platform/phoneOs'
import { AppText } from './AppText'

type MarqueeTextProps = {
  children: ReactNode
  style?: StyleProp<TextStyle>
  /** Points a second */
  speed?: number
  /** Milliseconds that a pass takes, in place of a speed */
  passTime?: number
  /** Between the end of the text and its next beginning */
  gap?: number
  /** Milliseconds that the text stands still before each pass */
  delay?: number
  /** Runs back to its beginning instead of starting over */
  bounce?: boolean
}

/** One line, as wide as its text. Where the place is too narrow for that, the text runs through it. */
export function MarqueeText(props: MarqueeTextProps) {
  const { children, style, speed = 30, passTime, gap = 100, delay = 500, bounce = false } = props
  const [place, setPlace] = useState(0)
  const [length, setLength] = useState(0)
  const [offset] = useState(() => new Animated.Value(0))
  const runs = place > 0 && length > place + 1
  const way = bounce ? length - place : length + gap

  useEffect(() => {
    offset.setValue(0)
    if (!runs) return
    const pass = (toValue: number) =>
      Animated.timing(offset, {
        toValue,
        delay,
        duration: passTime ?? (way / speed) * 1000,
        easing: Easing.linear,
        useNativeDriver: !isBrowser,
        // Lists draw their further rows only after all interactions, and this one never ends.
        isInteraction: false,
      })
    const running = Animated.loop(bounce ? Animated.sequence([pass(-way), pass(0)]) : pass(-way))
    running.start()
    return () => running.stop()
  }, [offset, runs, way, bounce, speed, passTime, delay])

  return (
    <View onLayout={event => setPlace(event.nativeEvent.layout.width)} style={[styles.place, { width: length }]}>
      <Animated.View style={[styles.endless, { transform: [{ translateX: offset }] }]}>
        <AppText onLayout={event => setLength(Math.ceil(event.nativeEvent.layout.width))} style={style}>
          {children}
        </AppText>
        {runs && !bounce && (
          <AppText aria-hidden style={[style, { marginLeft: gap }]}>
            {children}
          </AppText>
        )}
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  place: { flexShrink: 1, maxWidth: '100%', overflow: 'hidden' },
  // Wide enough that no text is ever cut or wrapped
  endless: { flexDirection: 'row', width: 10000 },
})
