import type { ReactNode, Ref } from 'react'
import { StyleSheet, type TextInput, type TextInputProps, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { Colors } from '../../theme/Colors'
import { AppText } from '../AppText'
import { AppTextInput } from './AppTextInput'
import { FieldErrorText } from './FieldErrorText'
import { autoCompleteFor } from './InputStyles'

type BoxedFieldProps = TextInputProps & {
  ref?: Ref<TextInput>
  label?: string
  error?: string
  /** Shows a red border without a message. */
  isInvalid?: boolean
  /** Shown at the end of the field */
  children?: ReactNode
}

/** Shows a text field with its label above and its error below. */
export const BoxedField = ({ label, error, isInvalid, children, multiline, style, ...input }: BoxedFieldProps) => (
  <View>
    {label && <AppText style={styles.label}>{label}</AppText>}
    <View style={[styles.box, (error || isInvalid) && styles.invalidBox]}>
      <AppTextInput
        accessibilityLabel={label ?? input.placeholder}
        placeholderTextColor={Colors.gray_text}
        autoComplete={autoCompleteFor(input.keyboardType)}
        // Names, addresses and codes must not be corrected.
        autoCorrect={Boolean(multiline)}
        {...input}
        multiline={multiline}
        style={[styles.input, multiline && styles.multilineInput, style]}
      />
      {children}
    </View>
    <FieldErrorText error={error} />
  </View>
)

const styles = StyleSheet.create({
  label: { marginBottom: 5, fontSize: 13, color: Colors.grey2 },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: Colors.separator,
    backgroundColor: Colors.white,
  },
  invalidBox: { borderColor: Colors.error_red },
  input: {
    flex: 1,
    minWidth: 0,
    height: 48,
    fontSize: 16,
    fontFamily: FONT_STYLE.INTER_MEDIUM,
    color: Colors.black_text,
  },
  multilineInput: { height: 'auto', minHeight: 74, paddingVertical: 10, textAlignVertical: 'top' },
})
