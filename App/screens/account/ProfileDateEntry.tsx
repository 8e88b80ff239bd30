import { type Dispatch, Fragment, type RefObject, type SetStateAction, useRef } from 'react'
import { StyleSheet, type TextInput, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { AppTextInput } from '../../Components/inputs/AppTextInput'
import { FONT_STYLE } from '../../config/brand'
import type { ProfileDate } from '../../services/session/profileRules'
import { Colors } from '../../theme/Colors'
import { type DatePart, cleanFinishedPart, cleanTypedPart } from './dateBoxes'

type ProfileDateEntryProps = {
  label: string
  date: ProfileDate
  onChange: Dispatch<SetStateAction<ProfileDate>>
  dayBox: RefObject<TextInput | null>
  /** Called by the keyboard's "next" key in the year field. */
  onNext?: () => void
}

/** Shows three fields for a date. A full one focuses the next. */
export function ProfileDateEntry({ label, date, onChange, dayBox, onNext }: ProfileDateEntryProps) {
  const monthBox = useRef<TextInput>(null)
  const yearBox = useRef<TextInput>(null)
  const boxes = [
    { part: 'day', placeholder: 'DD', box: dayBox, next: () => monthBox.current?.focus() },
    { part: 'month', placeholder: 'MM', box: monthBox, next: () => yearBox.current?.focus() },
    { part: 'year', placeholder: 'YYYY', box: yearBox, next: onNext },
  ] as const

  function changePart(part: DatePart, text: string, next?: () => void) {
    const typed = cleanTypedPart(part, text)
    onChange(shown => ({ ...shown, [part]: typed }))
    if (part !== 'year' && typed.length === 2) next?.()
  }
  // Moving the focus blurs the field before React has rendered the typed text: use the latest date, not `date`.
  const finishPart = (part: DatePart) => onChange(shown => ({ ...shown, [part]: cleanFinishedPart(part, shown[part]) }))

  return (
    <View>
      <AppText style={styles.label}>{`${label} (Optional)`}</AppText>
      <View style={styles.row}>
        {boxes.map(({ part, placeholder, box, next }) => (
          <Fragment key={part}>
            {part !== 'day' && <AppText style={styles.slash}>/</AppText>}
            <AppTextInput
              ref={box}
              value={date[part]}
              placeholder={placeholder}
              placeholderTextColor={Colors.grey1}
              accessibilityLabel={`${label}, ${part}`}
              keyboardType="number-pad"
              returnKeyType={next ? 'next' : 'done'}
              submitBehavior={next ? 'submit' : 'blurAndSubmit'}
              onChangeText={text => changePart(part, text, next)}
              onBlur={() => finishPart(part)}
              onSubmitEditing={next}
              style={[styles.box, part === 'year' && styles.yearBox]}
            />
          </Fragment>
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  label: { fontFamily: FONT_STYLE.INTER_MEDIUM, fontSize: 14, lineHeight: 20, color: Colors.gray_text },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, marginTop: 3 },
  slash: { fontSize: 18, color: Colors.grey1 },
  box: {
    width: 56,
    paddingHorizontal: 0,
    paddingVertical: 9,
    borderBottomWidth: 1,
    borderBottomColor: Colors.separator_color,
    color: Colors.black_text,
    fontFamily: FONT_STYLE.INTER_MEDIUM,
    fontSize: 16,
    textAlign: 'center',
    outlineWidth: 0,
  },
  yearBox: { width: 76 },
})
