import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { NavigationService } from '../../core/NavigationService'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Toolbar } from './Toolbar'

type PageHeaderProps = { title: string; onBack?: () => void; children?: ReactNode }

/** Shows the title of a page and the back button, with a shadow on the page that scrolls below. */
export const PageHeader = ({ title, onBack = NavigationService.goBack, children }: PageHeaderProps) => (
  <View style={[Helpers.elevatedCard, styles.header]}>
    <Toolbar type="normal" toolbarTitle={title} onBackPress={onBack} />
    {children}
  </View>
)

const styles = StyleSheet.create({ header: { zIndex: 1, backgroundColor: Colors.white } })
