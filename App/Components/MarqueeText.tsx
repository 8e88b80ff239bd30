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
  passDurationMs?: number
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
  isMotionReduced() ? <AppText style={props.style}>{props.children}</AppText> : <ScrollingText {...props} />

function ScrollingText(props: MarqueeTextProps) {
  const { children, style, speed = 30, passDurationMs, gap = 100, delay = 500, bounce = false } = props
  const [containerWidth, setContainerWidth] = useState(0)
  const [textWidth, setTextWidth] = useState(0)
  const isOverflowing = containerWidth > 0 && textWidth > containerWidth + 1
  const distance = bounce ? textWidth - containerWidth : textWidth + gap
  return (
    <View
      onLayout={event => setContainerWidth(event.nativeEvent.layout.width)}
      style={[styles.container, { width: textWidth }]}
    >
      <MarqueeView
        distance={isOverflowing ? distance : 0}
        passDurationMs={passDurationMs ?? (distance / speed) * 1000}
        delay={delay}
        bounce={bounce}
        style={styles.track}
      >
        <AppText onLayout={event => setTextWidth(Math.ceil(event.nativeEvent.layout.width))} style={style}>
          {children}
        </AppText>
        {isOverflowing && !bounce && (
          <AppText aria-hidden style={[style, { marginLeft: gap }]}>
            {children}
          </AppText>
        )}
      </MarqueeView>
    </View>
  )
}

const styles = StyleSheet.create({
  container: { flexShrink: 1, maxWidth: '100%', overflow: 'hidden' },
  // Wide enough that no text is ever cut or wrapped
  track: { flexDirection: 'row', width: 10000 },
})
