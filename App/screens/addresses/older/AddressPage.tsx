import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { AboveKeyboard } from '../../../Components/inputs/AboveKeyboard'
import { Toolbar } from '../../../Components/toolbar/Toolbar'
import { NavigationService } from '../../../core/NavigationService'
import { Colors } from '../../../theme/Colors'
import { Helpers } from '../../../theme/Helpers'

/** The layout of the short address forms */
export const AddressPage = ({ title, children }: { title: string; children: ReactNode }) => (
  <AboveKeyboard style={styles.screen}>
    <View style={[Helpers.elevatedCard, styles.header]}>
      <Toolbar type="normal" toolbarTitle={title} onBackPress={NavigationService.goBack} />
    </View>
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
      {children}
    </ScrollView>
  </AboveKeyboard>
)

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  header: { zIndex: 1, backgroundColor: Colors.white },
  page: { flexGrow: 1, paddingBottom: 40 },
})
