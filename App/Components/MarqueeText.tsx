import { type ReactNode, useState } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { isMotionReduced } from '../platform/reducedMotion'
import { MarqueeView } from '../platform/MarqueeView'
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

/**
 * One line, as wide as its text. Where the place is too narrow for that, the text runs through it, or takes more lines
 * for customers who want less motion.
 */
export const MarqueeText = (props: MarqueeTextProps) =>
  isMotionReduced() ? <AppText style={props.style}>{props.children}</AppText> : <RunningText {...props} />

function RunningText(props: MarqueeTextProps) {
  const { children, style, speed = 30, passTime, gap = 100, delay = 500, bounce = false } = props
  const [place, setPlace] = useState(0)
  const [length, setLength] = useState(0)
  const runs = place > 0 && length > place + 1
  const way = bounce ? length - place : length + gap
  return (
    <View onLayout={event => setPlace(event.nativeEvent.layout.width)} style={[styles.place, { width: length }]}>
      <MarqueeView
        way={runs ? way : 0}
        passTime={passTime ?? (way / speed) * 1000}
        delay={delay}
        bounce={bounce}
        style={styles.endless}
      >
        <AppText onLayout={event => setLength(Math.ceil(event.nativeEvent.layout.width))} style={style}>
          {children}
        </AppText>
        {runs && !bounce && (
          <AppText aria-hidden style={[style, { marginLeft: gap }]}>
            {children}
          </AppText>
        )}
      </MarqueeView>
    </View>
  )
}

const styles = StyleSheet.create({
  place: { flexShrink: 1, maxWidth: '100%', overflow: 'hidden' },
  // Wide enough that no text is ever cut or wrapped
  endless: { flexDirection: 'row', width: 10000 },
})
