import { useState } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { FONT_STYLE } from '../config/brand'
import { lightAppColor } from '../config/flags'
import { Colors } from '../theme/Colors'
import { AppText } from './AppText'

type ExpandableTextProps = { text: string; lines?: number; style?: StyleProp<TextStyle> }

/** A text cut after a few lines; one that is longer can be unfolded. */
export const ExpandableText = (props: ExpandableTextProps) => <Fold key={props.text} {...props} />

function Fold({ text, lines = 2, style }: ExpandableTextProps) {
  const [open, setOpen] = useState(false)
  const [cutHeight, setCutHeight] = useState(0)
  const [fullHeight, setFullHeight] = useState(0)
  const measured = cutHeight > 0 && fullHeight > 0
  return (
    <View>
      <AppText
        numberOfLines={open ? undefined : lines}
        onLayout={event => !measured && setCutHeight(event.nativeEvent.layout.height)}
        style={style}
      >
        {text}
      </AppText>
      {!measured && (
        <AppText
          aria-hidden
          onLayout={event => setFullHeight(event.nativeEvent.layout.height)}
          style={[style, styles.unseen]}
        >
          {text}
        </AppText>
      )}
      {fullHeight > cutHeight + 1 && (
        <AppText accessibilityRole="button" onPress={() => setOpen(!open)} style={[style, styles.link]}>
          {open ? 'Read Less' : 'Read More'}
        </AppText>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', top: 0, left: 0, right: 0, opacity: 0 },
  link: {
    alignSelf: 'flex-start',
    fontFamily: FONT_STYLE.INTER_SEMIBOLD,
    color: lightAppColor ? Colors.black_text : Colors.appColor,
  },
})
