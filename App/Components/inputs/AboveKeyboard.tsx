import type { ReactNode } from 'react'
import { KeyboardAvoidingView, type StyleProp, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

type AboveKeyboardProps = { children: ReactNode; style?: StyleProp<ViewStyle> }

/** Keeps the bottom of its content above the keyboard. */
export function AboveKeyboard({ children, style }: AboveKeyboardProps) {
  // The keyboard is measured from the top of the screen, the page from below the status bar.
  const { top } = useSafeAreaInsets()
  return (
    <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={top} style={style}>
      {children}
    </KeyboardAvoidingView>
  )
}
