import { KeyboardAvoidingView, type ViewProps } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

/** Keeps the bottom of its content above the keyboard. */
export function AboveKeyboard(props: ViewProps) {
  // The keyboard is measured from the top of the screen, the page from below the status bar.
  const { top } = useSafeAreaInsets()
  return <KeyboardAvoidingView testID="above-keyboard" behavior="padding" keyboardVerticalOffset={top} {...props} />
}
