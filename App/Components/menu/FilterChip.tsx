import { StyleSheet } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { Image, type ImageSource } from '../../platform/Image'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import { AppText } from '../AppText'
import { Icon, type IconName } from '../Icon'
import { PressableOpacity } from '../PressableOpacity'

type FilterChipProps = {
  text: string
  isOn?: boolean
  icon?: IconName
  image?: ImageSource | number
  onPress: () => void
}

/** Shows a filter. An active one has a cross, because the next press removes it. */
export function FilterChip({ text, isOn = false, icon, image, onPress }: FilterChipProps) {
  // The second half of a double tap would remove the filter again.
  const { debounce } = useDebounce()
  return (
    <PressableOpacity
      accessibilityLabel={text}
      aria-pressed={isOn}
      style={[styles.chip, isOn && styles.chosen]}
      onPress={() => debounce(onPress)}
    >
      {icon && <Icon name={icon} size={15} color={Colors.appColor} />}
      {image && <Image source={image} style={styles.image} />}
      <AppText style={styles.text}>{text}</AppText>
      {isOn && <Icon name="close" size={13} color={Colors.black_text} />}
    </PressableOpacity>
  )
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: 34,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: Colors.separator_color,
    backgroundColor: Colors.white,
  },
  chosen: { borderColor: Colors.greenV2, backgroundColor: Colors.light_green },
  image: { width: 15, height: 15 },
  text: { fontSize: 13, fontFamily: FONT_STYLE.INTER_MEDIUM },
})
