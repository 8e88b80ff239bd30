import { useRef, useState } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { Icon } from '../../Components/Icon'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { FONT_STYLE } from '../../config/brand'
import { isBrowser } from '../../platform/phoneOs'
import { Colors } from '../../theme/Colors'

type DropdownChoiceProps = {
  placeholder: string
  options: string[]
  /** If this is none of the options, the placeholder is shown. */
  value?: string
  onChoose: (index: number) => void
}

/** Holds the options that have no chip of their own. */
export function DropdownChoice({ placeholder, options, value, onChoose }: DropdownChoiceProps) {
  const { height } = useWindowDimensions()
  const [isOpen, setIsOpen] = useState(false)
  const header = useRef<View>(null)
  const chosen = options.find(option => option === value)
  return (
    <View style={[styles.frame, chosen !== undefined && styles.marked]}>
      <PressableOpacity
        ref={header}
        accessibilityLabel={chosen ? `${placeholder}: ${chosen}` : placeholder}
        aria-expanded={isOpen}
        style={styles.header}
        onPress={() => setIsOpen(!isOpen)}
      >
        <AppText style={[styles.text, chosen === undefined && styles.placeholder]}>{chosen ?? placeholder}</AppText>
        <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={16} color={Colors.grey2} />
      </PressableOpacity>
      {isOpen && (
        <ScrollView nestedScrollEnabled style={[styles.list, { maxHeight: height / 2.7 }]}>
          {options.map((option, index) => (
            <PressableOpacity
              key={option}
              aria-selected={option === chosen}
              style={styles.option}
              onPress={() => {
                // The pressed option disappears.
                if (isBrowser) header.current?.focus()
                setIsOpen(false)
                onChoose(index)
              }}
            >
              <AppText style={[styles.text, option === chosen && styles.chosen]}>{option}</AppText>
            </PressableOpacity>
          ))}
        </ScrollView>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { borderWidth: 1, borderRadius: 12, borderColor: Colors.separator_color, backgroundColor: Colors.white },
  marked: { borderColor: Colors.appColor },
  header: { flexDirection: 'row', alignItems: 'center', minHeight: 46, paddingHorizontal: 14 },
  text: { flex: 1, fontSize: 14.5, fontFamily: FONT_STYLE.INTER_MEDIUM },
  placeholder: { color: Colors.grey2 },
  list: { borderTopWidth: 1, borderTopColor: Colors.separator_color },
  option: { paddingHorizontal: 14, paddingVertical: 12 },
  chosen: { color: Colors.appColor, fontFamily: FONT_STYLE.INTER_BOLD },
})
