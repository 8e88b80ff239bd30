import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { Colors } from '../../theme/Colors'
import { AppText } from '../AppText'
import { PressableOpacity } from '../PressableOpacity'
import { Spinner } from '../states/Spinner'
import { ctaStyles } from './ctaLook'

type BottomFilledButtonProps = {
  text: string
  /** Explains the button, above it. */
  note?: string
  onClick?: () => void
  type?: 'outline' | 'error'
  /** Uses the brand's colour instead of the type's. */
  whiteBg?: boolean
  isPastOrderItemView?: boolean
  showProgress?: boolean
}

const fills = { outline: Colors.white, error: Colors.error }

/** Shows one button or message on a panel at the bottom of the screen. */
export const BottomFilledButton = memo(function BottomFilledButton(props: BottomFilledButtonProps) {
  const { text, note, onClick, type, whiteBg, isPastOrderItemView, showProgress } = props
  const backgroundColor = whiteBg || !type ? Colors.appColor : fills[type]
  const color = backgroundColor === Colors.white ? Colors.appColor : Colors.white
  return (
    <View style={ctaStyles.panel}>
      {/* Very large text would cover the page. */}
      {note && (
        <AppText maxFontSizeMultiplier={1.5} style={styles.note}>
          {note}
        </AppText>
      )}
      <PressableOpacity onPress={onClick} style={[ctaStyles.body, { backgroundColor }]}>
        <AppText style={[styles.text, { color }, isPastOrderItemView && styles.small]}>{text}</AppText>
        {showProgress && (
          <View style={styles.progress}>
            <Spinner size={20} width={2} color={Colors.white} />
          </View>
        )}
      </PressableOpacity>
    </View>
  )
})

const styles = StyleSheet.create({
  text: { fontFamily: FONT_STYLE.INTER_BOLD, textAlign: 'center' },
  small: { fontSize: 12 },
  note: { marginBottom: 12, fontSize: 13, lineHeight: 19, textAlign: 'center', color: Colors.grey2 },
  progress: { marginLeft: 10 },
})
