import type { ReactNode } from 'react'
import { ScrollView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { AboveKeyboard } from '../../Components/inputs/AboveKeyboard'

type FormPageProps = {
  children: ReactNode
  /** Stays visible below the scrolling form. */
  footer?: ReactNode
  contentStyle?: StyleProp<ViewStyle>
}

/** Scrolls, and keeps the focused field above the keyboard. */
export function FormPage({ children, footer, contentStyle }: FormPageProps) {
  return (
    <AboveKeyboard style={styles.page}>
      <ScrollView
        style={styles.page}
        contentContainerStyle={contentStyle}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
      >
        {children}
      </ScrollView>
      {footer}
    </AboveKeyboard>
  )
}

const styles = StyleSheet.create({ page: { flex: 1 } })
