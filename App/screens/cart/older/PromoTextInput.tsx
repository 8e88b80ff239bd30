import { AppTextInput } from '../../../Components/inputs/AppTextInput'
import { InputStyles } from '../../../Components/inputs/InputStyles'
import { Colors } from '../../../theme/Colors'

type PromoTextInputProps = { value?: string; placeholder?: string; onChangeText?: (text: string) => void }

/** Shows a field for a promo code, without a button. Nothing shows it yet. */
export const PromoTextInput = ({ placeholder, ...field }: PromoTextInputProps) => (
  <AppTextInput
    {...field}
    autoCorrect={false}
    placeholder={placeholder}
    accessibilityLabel={placeholder}
    placeholderTextColor={Colors.gray_text}
    style={InputStyles.promoTextBg}
  />
)
