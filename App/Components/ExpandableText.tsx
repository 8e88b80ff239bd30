import { useState } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { FONT_STYLE } from '../config/brand'
import { lightAppColor } from '../config/flags'
import { Colors } from '../theme/Colors'
import { AppText } from './AppText'
import { PressableOpacity } from './PressableOpacity'

type ExpandableTextProps = { text: string; lines?: number; style?: StyleProp<TextStyle> }

/** Cuts a text after a few lines. If there is more, "Read More" shows it. */
export const ExpandableText = (props: ExpandableTextProps) => <CollapsibleText key={props.text} {...props} />

function CollapsibleText({ text, lines = 2, style }: ExpandableTextProps) {
  const [isOpen, setIsOpen] = useState(false)
  const [cutHeight, setCutHeight] = useState(0)
  const [fullHeight, setFullHeight] = useState(0)
  const isMeasured = cutHeight > 0 && fullHeight > 0
  return (
    <View>
      <AppText
        numberOfLines={isOpen ? undefined : lines}
        onLayout={event => !isMeasured && setCutHeight(event.nativeEvent.layout.height)}
        style={style}
      >
        {text}
      </AppText>
      {!isMeasured && (
        <AppText
          aria-hidden
          onLayout={event => setFullHeight(event.nativeEvent.layout.height)}
          style={[style, styles.hidden]}
        >
          {text}
        </AppText>
      )}
      {fullHeight > cutHeight + 1 && (
        <PressableOpacity style={styles.button} onPress={() => setIsOpen(!isOpen)}>
          <AppText style={[style, styles.link]}>{isOpen ? 'Read Less' : 'Read More'}</AppText>
        </PressableOpacity>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  hidden: { position: 'absolute', top: 0, left: 0, right: 0, opacity: 0 },
  button: { alignSelf: 'flex-start' },
  link: {
    fontFamily: FONT_STYLE.INTER_SEMIBOLD,
    color: lightAppColor ? Colors.black_text : Colors.appColor,
  },
})
