import { type KeyboardTypeOptions, StyleSheet, type TextInputProps } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { Colors } from '../../theme/Colors'

/** Lets phones and browsers offer the customer's e-mail address. */
export const autoCompleteFor = (keyboardType?: KeyboardTypeOptions): TextInputProps['autoComplete'] =>
  keyboardType === 'email-address' ? 'email' : undefined

/** Font sizes start at 16: iPhones zoom in on fields with smaller text. */
export const InputStyles = StyleSheet.create({
  textView: { flexDirection: 'row', alignItems: 'center' },
  textBg: {
    fontFamily: FONT_STYLE.INTER_REGULAR,
    width: '100%',
    height: 50,
    paddingVertical: 10,
    paddingHorizontal: 5,
    color: Colors.black,
    fontSize: 17,
  },
  textCenter: { textAlign: 'center' },
  textBgNew: {
    fontFamily: FONT_STYLE.INTER_REGULAR,
    width: '100%',
    flex: 1,
    paddingVertical: 10,
    color: Colors.black_text,
    fontSize: 16,
  },
  loginTextBg: {
    width: '100%',
    paddingVertical: 10,
    color: Colors.black,
    fontSize: 16,
    fontFamily: FONT_STYLE.INTER_MEDIUM,
  },
  otpBg: {
    fontFamily: FONT_STYLE.INTER_REGULAR,
    width: 45,
    height: 45,
    borderRadius: 5,
    borderWidth: 1,
    borderColor: Colors.otpBorder,
    fontSize: 16,
    padding: 10,
    textAlign: 'center',
  },
  promoTextBg: {
    fontFamily: FONT_STYLE.INTER_REGULAR,
    width: '100%',
    flex: 1,
    height: 45,
    paddingHorizontal: 10,
    color: Colors.black_text,
    fontSize: 16,
  },
})
