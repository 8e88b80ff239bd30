import { useRef } from 'react'
import { StyleSheet, type TextInput, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { FieldErrorText } from '../../Components/inputs/FieldErrorText'
import { type FieldRef, TextInputBox } from '../../Components/inputs/TextInputBox'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { FONT_STYLE } from '../../config/brand'
import { Colors } from '../../theme/Colors'
import { ProfileDateEntry } from './ProfileDateEntry'
import type { ProfileForm } from './useProfileForm'

type ProfileFieldsProps = { form: ProfileForm; namePlaceholder: string; emailPlaceholder: string }

export function ProfileFields({ form, namePlaceholder, emailPlaceholder }: ProfileFieldsProps) {
  const { name, email } = form
  const emailField = useRef<FieldRef>(null)
  const dobDayField = useRef<TextInput>(null)
  const anniversaryDayField = useRef<TextInput>(null)
  return (
    <View style={styles.fields}>
      <View>
        <TextInputBox
          source="normal"
          label="Full Name"
          compulsary
          placeholder={namePlaceholder}
          value={name.text}
          onChangeText={name.change}
          returnKeyType="next"
          blurOnSubmit={false}
          onSubmitEditing={() => emailField.current?.current?.focus()}
        />
        <FieldErrorText error={name.error} />
      </View>
      <View>
        <TextInputBox
          source="normal"
          label="Email Address (Optional)"
          placeholder={emailPlaceholder}
          keyboardType="email-address"
          value={email.text}
          onChangeText={email.change}
          onRefInit={field => (emailField.current = field)}
          returnKeyType="next"
          blurOnSubmit={false}
          onSubmitEditing={() => dobDayField.current?.focus()}
        />
        <FieldErrorText error={email.error} />
      </View>
      <GenderChoice gender={form.gender} onChoose={form.setGender} />
      <ProfileDateEntry
        label="Date of Birth"
        date={form.dob}
        onChange={form.setDob}
        dayBox={dobDayField}
        onNext={() => anniversaryDayField.current?.focus()}
      />
      <ProfileDateEntry
        label="Anniversary"
        date={form.anniversary}
        onChange={form.setAnniversary}
        dayBox={anniversaryDayField}
      />
    </View>
  )
}

function GenderChoice({ gender, onChoose }: { gender: string; onChoose: (gender: string) => void }) {
  return (
    <View>
      <AppText style={styles.label}>Gender (Optional)</AppText>
      <View role="radiogroup" aria-label="Gender" style={styles.choices}>
        {['Male', 'Female'].map(choice => (
          <PressableOpacity
            key={choice}
            role="radio"
            aria-checked={gender === choice}
            aria-label={choice}
            onPress={() => onChoose(choice)}
            style={styles.choice}
          >
            <View style={styles.radioRing}>{gender === choice && <View style={styles.radioDot} />}</View>
            <AppText style={styles.choiceLabel}>{choice}</AppText>
          </PressableOpacity>
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  fields: { gap: 25 },
  label: { fontFamily: FONT_STYLE.INTER_MEDIUM, fontSize: 14, lineHeight: 20, color: Colors.gray_text },
  choices: { flexDirection: 'row', marginTop: 5 },
  choice: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 8, paddingRight: 35 },
  radioRing: {
    width: 22,
    height: 22,
    borderRadius: 11,
    borderWidth: 2,
    borderColor: Colors.appColor,
    alignItems: 'center',
    justifyContent: 'center',
  },
  radioDot: { width: 12, height: 12, borderRadius: 6, backgroundColor: Colors.appColor },
  choiceLabel: { fontFamily: FONT_STYLE.INTER_MEDIUM, fontSize: 16 },
})
