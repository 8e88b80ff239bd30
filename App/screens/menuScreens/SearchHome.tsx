import { FlatList, StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { MenuItemCard } from '../../Components/menu/MenuItemCard'
import { TextInputBox } from '../../Components/TextInputBox'
import { Toolbar } from '../../Components/Toolbar'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { Colors } from '../../theme/Colors'
import { MenuFloats } from './MenuFloats'
import { useServerSearch } from './useServerSearch'

/** Lets the platform look for dishes, or shows those of one section. */
export function SearchHome({ route }: ScreenProps<'SearchHome'>) {
  const { keyword, sectionId, sectionName } = route.params ?? {}
  const { text, type, dishes, isNothingFound, isInSection, leaveSection } = useServerSearch(keyword, sectionId)
  return (
    <View style={styles.screen}>
      <View style={styles.header}>
        {isInSection ? (
          <Toolbar
            type="sectionSearch"
            sectionSearchName={sectionName}
            onSectionSearchRemove={leaveSection}
            onBackPress={NavigationService.goBack}
          />
        ) : (
          <Toolbar type="normal" toolbarTitle="Search" onBackPress={NavigationService.goBack} />
        )}
        <View style={styles.field}>
          <TextInputBox
            showSearchIcon
            autoFocus
            placeholder="Search for items or more..."
            maxLength={40}
            value={text}
            onChangeText={type}
          />
        </View>
      </View>
      <FlatList
        data={dishes}
        keyExtractor={(dish, index) => `${dish.id}-${index}`}
        renderItem={({ item }) => <MenuItemCard data={item} menuItemViewType="MenuItemWithSeprator" />}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.list}
        ListEmptyComponent={isNothingFound ? <AppText style={styles.none}>No Items Found!</AppText> : null}
      />
      <MenuFloats displayType="listview" cartOptions={cartOptions} />
    </View>
  )
}

const cartOptions = { showHome: false, showCart: true }

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.homeBg },
  header: { paddingBottom: 10, backgroundColor: Colors.white },
  field: { marginHorizontal: 15, paddingHorizontal: 14, borderRadius: 12, backgroundColor: Colors.light_gray },
  list: { paddingTop: 14, paddingBottom: 170 },
  none: { marginTop: 120, fontSize: 18, textAlign: 'center', color: Colors.grey2 },
})
