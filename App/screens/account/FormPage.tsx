import type { ReactNode } from 'react'
import { KeyboardAvoidingView, ScrollView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

type FormPageProps = {
  children: ReactNode
  /** Stays below the scrolling part. */
  footer?: ReactNode
  contentStyle?: StyleProp<ViewStyle>
}

/** A scrolling form that keeps the focused field above the keyboard. */
export function FormPage({ children, footer, contentStyle }: FormPageProps) {
  // The keyboard is measured from the top of the phone, the page from below its status bar.
  const { top } = useSafeAreaInsets()
  return (
    <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={top} style={styles.page}>
      <ScrollView
        style={styles.page}
        contentContainerStyle={contentStyle}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
      >
        {children}
      </ScrollView>
      {footer}
    </KeyboardAvoidingView>
  )
}

const styles = StyleSheet.create({ page: { flex: 1 } })
