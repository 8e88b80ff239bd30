import { StyleSheet, View } from 'react-native'
import { FONT_STYLE } from '../config/brand'
import { lightAppColor } from '../config/flags'
import { useDebounce } from '../services/timing/useDebounce'
import { Colors } from '../theme/Colors'
import { AppText } from './AppText'
import { PressableOpacity } from './PressableOpacity'

type UnderlinedTabsProps<Key extends string> = {
  tabs: { key: Key; label: string }[]
  selected: Key
  onSelect: (key: Key) => void
}

export function UnderlinedTabs<Key extends string>({ tabs, selected, onSelect }: UnderlinedTabsProps<Key>) {
  const { debounce } = useDebounce()
  return (
    <View role="tablist" style={styles.row}>
      {tabs.map(({ key, label }, index) => (
        <PressableOpacity
          key={key}
          role="tab"
          aria-selected={key === selected}
          onPress={() => key !== selected && debounce(() => onSelect(key))}
          style={[styles.tab, index > 0 && styles.next]}
        >
          <AppText style={[styles.label, key === selected && styles.selectedLabel]}>{label}</AppText>
          <View style={[styles.line, key === selected && styles.selectedLine]} />
        </PressableOpacity>
      ))}
    </View>
  )
}

const accent = lightAppColor ? Colors.genericTextColorGreen : Colors.ctaColor
const styles = StyleSheet.create({
  row: { flexDirection: 'row', backgroundColor: Colors.white },
  tab: { flex: 1, alignItems: 'center', paddingTop: 12 },
  next: { borderLeftWidth: 1, borderLeftColor: Colors.separator_color },
  label: { fontSize: 14.5, fontFamily: FONT_STYLE.INTER_MEDIUM, color: Colors.text_color_light },
  selectedLabel: { fontFamily: FONT_STYLE.INTER_BOLD, color: accent },
  line: { alignSelf: 'stretch', height: 3, marginTop: 10 },
  selectedLine: { backgroundColor: accent },
})
