import type { ReactNode } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { AboveKeyboard } from '../../../Components/inputs/AboveKeyboard'
import { PageHeader } from '../../../Components/toolbar/PageHeader'
import { Colors } from '../../../theme/Colors'

/** The layout of the short address forms */
export const AddressPage = ({ title, children }: { title: string; children: ReactNode }) => (
  <AboveKeyboard style={styles.screen}>
    <PageHeader title={title} />
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
      {children}
    </ScrollView>
  </AboveKeyboard>
)

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  page: { flexGrow: 1, paddingBottom: 40 },
})
