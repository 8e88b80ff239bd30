import { StyleSheet } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { Colors } from '../../theme/Colors'
import { AppText } from '../AppText'
import { PressableOpacity } from '../PressableOpacity'

type SimpleButtonProps = {
  text: string
  onClick?: () => void
  type?: 'outline'
  size?: 'small'
  blackBg?: boolean
}

/** Used by the older screens only. */
export function SimpleButton({ text, onClick, type, size, blackBg }: SimpleButtonProps) {
  const outlined = type === 'outline'
  const backgroundColor = outlined && !blackBg ? Colors.white : Colors.appColor
  return (
    <PressableOpacity
      onPress={() => onClick?.()}
      style={[styles.button, size === 'small' && styles.small, { backgroundColor }]}
    >
      <AppText style={[styles.text, outlined && !blackBg && styles.outlineText]}>{text}</AppText>
    </PressableOpacity>
  )
}

const styles = StyleSheet.create({
  button: {
    width: '100%',
    marginTop: 10,
    padding: 15,
    borderRadius: 5,
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.2)',
  },
  small: { paddingVertical: 5 },
  text: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, color: Colors.white, textAlign: 'center' },
  outlineText: { color: Colors.appColor },
})
