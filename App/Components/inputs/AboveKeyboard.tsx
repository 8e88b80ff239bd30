import type { ReactNode } from 'react'
import { KeyboardAvoidingView, type StyleProp, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

type AboveKeyboardProps = { children: ReactNode; style?: StyleProp<ViewStyle> }

/** What stands at its foot stays above the keyboard. */
export function AboveKeyboard({ children, style }: AboveKeyboardProps) {
  // The keyboard is measured from the top of the phone, the page from below its status bar.
  const { top } = useSafeAreaInsets()
  return (
    <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={top} style={style}>
      {children}
    </KeyboardAvoidingView>
  )
}
