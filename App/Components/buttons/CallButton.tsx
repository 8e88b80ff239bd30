import { StyleSheet } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { callNumber } from '../../platform/outsideLinks'
import type { Loose } from '../../records/readers'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import { AppText } from '../AppText'
import { Icon } from '../Icon'
import { PressableOpacity } from '../PressableOpacity'

type CallButtonProps = { text: string; accessibilityLabel: string; number: Loose }

export function CallButton({ text, accessibilityLabel, number }: CallButtonProps) {
  const { debounce } = useDebounce()
  return (
    <PressableOpacity
      accessibilityLabel={accessibilityLabel}
      style={styles.button}
      onPress={() => debounce(() => callNumber(number))}
    >
      <Icon name="phone" size={16} color={Colors.appColor} />
      <AppText style={styles.text}>{text}</AppText>
    </PressableOpacity>
  )
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: 38,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 19,
    borderColor: Colors.appColor,
  },
  text: { fontSize: 14, fontFamily: FONT_STYLE.INTER_SEMIBOLD, color: Colors.appColor },
})
