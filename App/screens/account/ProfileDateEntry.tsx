import { type Dispatch, Fragment, type RefObject, type SetStateAction, useRef } from 'react'
import { StyleSheet, TextInput, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { FONT_STYLE } from '../../config/brand'
import type { ProfileDate } from '../../services/session/profileRules'
import { Colors } from '../../theme/Colors'
import { type DatePart, cleanFinishedPart, cleanTypedPart } from './dateBoxes'

type ProfileDateEntryProps = {
  label: string
  date: ProfileDate
  onChange: Dispatch<SetStateAction<ProfileDate>>
  dayBox: RefObject<TextInput | null>
  /** Where the keyboard's "next" leads from the year. */
  onNext?: () => void
}

/** A date in three boxes. A full box hands the focus on to the next one. */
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
  // Moving the focus leaves the box before the typed text has been drawn, so the newest date is read, not `date`.
  const finishPart = (part: DatePart) => onChange(shown => ({ ...shown, [part]: cleanFinishedPart(part, shown[part]) }))

  return (
    <View>
      <AppText style={styles.label}>{`${label} (Optional)`}</AppText>
      <View style={styles.row}>
        {boxes.map(({ part, placeholder, box, next }) => (
          <Fragment key={part}>
            {part !== 'day' && <AppText style={styles.slash}>/</AppText>}
            <TextInput
              ref={box}
              value={date[part]}
              placeholder={placeholder}
              placeholderTextColor={Colors.grey1}
              accessibilityLabel={`${label}, ${part}`}
              keyboardType="number-pad"
              maxLength={placeholder.length}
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
