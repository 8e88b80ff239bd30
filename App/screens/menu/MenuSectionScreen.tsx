import { StyleSheet, View } from 'react-native'
import { MenuSearchRow } from '../../Components/menu/MenuSearchRow'
import { MenuSectionList } from '../../Components/menu/MenuSectionList'
import { EmptyFeedView } from '../../Components/states/EmptyFeedView'
import { EmptyList } from '../../Components/states/EmptyList'
import { ScreenStateOverlay } from '../../Components/states/ScreenStateOverlay'
import { Toolbar } from '../../Components/toolbar/Toolbar'
import { NavigationService } from '../../core/NavigationService'
import { Colors } from '../../theme/Colors'
import { useSectionList } from './useMenuCategory'

export function MenuSectionScreen() {
  const { list, ...loadState } = useSectionList()
  return (
    <View style={styles.screen}>
      <View style={styles.header}>
        <Toolbar type="normal" toolbarTitle="Search Menu" onBackPress={NavigationService.goBack} />
        <MenuSearchRow text="Search..." />
      </View>
      {list?.length ? (
        <MenuSectionList list={list} />
      ) : (
        <EmptyList list={loadState}>
          <EmptyFeedView show message="Menu is empty!" />
        </EmptyList>
      )}
      <ScreenStateOverlay showLoader={loadState.isLoading} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.homeBg },
  header: { paddingBottom: 12, backgroundColor: Colors.white },
})
