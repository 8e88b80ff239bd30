import { useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { MenuSearchRow } from '../../Components/menu/MenuSearchRow'
import { Toolbar } from '../../Components/toolbar/Toolbar'
import { useAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { sameId } from '../../records/readers'
import { Colors } from '../../theme/Colors'
import { CategoryItems } from './CategoryItems'
import { MenuFloats } from './MenuFloats'
import { OtherSections } from './OtherSections'
import { useMenuCategory, useSectionList } from './useMenuCategory'

/** Shows one section at an outlet that shows its menu by category. */
export function MenuCategoryList({ route }: ScreenProps<'MenuCategoryList'>) {
  const { slug, sectionId, sectionName } = route.params ?? {}
  const category = useMenuCategory(slug ?? sectionId)
  const { list } = useSectionList()
  const summaries = useAppState(state => state.menuSectionList)
  const others = useMemo(
    () => (summaries.length > 1 ? summaries.filter(section => !sameId(section.sectionId, sectionId)) : []),
    [summaries, sectionId],
  )
  const [shown] = category.sections
  const title = shown?.sectionName ?? sectionName
  return (
    <View style={styles.screen}>
      <View style={styles.header}>
        <Toolbar type="explore menu" hideSearch toolbarTitle={title} onBackPress={NavigationService.goBack} />
        <MenuSearchRow
          onBrand
          parameters={{ sectionName: title, sectionId: String(shown?.sectionId ?? sectionId ?? '') }}
        />
      </View>
      <CategoryItems category={category} footer={<OtherSections sections={others} />} />
      {!category.isLoading && (
        <MenuFloats displayType="grid" sections={list?.length ? list : undefined} cartOptions={cartOptions} />
      )}
    </View>
  )
}

const cartOptions = { showHome: false, showCart: true }

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.homeBg },
  header: {
    paddingBottom: 12,
    backgroundColor: Colors.appColor,
    borderBottomLeftRadius: 20,
    borderBottomRightRadius: 20,
  },
})
