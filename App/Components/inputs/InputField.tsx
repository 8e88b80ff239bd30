import { type KeyboardTypeOptions, StyleSheet, View } from 'react-native'
import { Colors } from '../../theme/Colors'
import { Icon, type IconName } from '../Icon'
import { AppTextInput } from './AppTextInput'
import { InputStyles } from './InputStyles'

type InputFieldProps = {
  value?: string
  onChangeText?: (text: string) => void
  onSubmitEditing?: () => void
  placeholder?: string
  keyboardType?: KeyboardTypeOptions
  secureTextEntry?: boolean
  autoFocus?: boolean
  inputIcon?: IconName
  textCenter?: boolean
  source?: string
}

export function InputField({ inputIcon, textCenter, source, placeholder, onChangeText, ...field }: InputFieldProps) {
  return (
    <View style={InputStyles.textView}>
      {inputIcon && (
        <View style={styles.icon}>
          <Icon name={inputIcon} size={20} color={Colors.black} />
        </View>
      )}
      <AppTextInput
        {...field}
        autoCorrect={false}
        accessibilityLabel={placeholder}
        placeholder={placeholder}
        placeholderTextColor={Colors.gray}
        maxLength={source === 'carDiningSheet' ? 15 : 10}
        onChangeText={text => onChangeText?.(text)}
        style={[InputStyles.textBg, styles.field, textCenter && InputStyles.textCenter]}
      />
    </View>
  )
}

const styles = StyleSheet.create({ icon: { marginRight: 5 }, field: { flex: 1 } })
