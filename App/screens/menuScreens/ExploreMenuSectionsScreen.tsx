import { useEffect } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { EmptyFeedView } from '../../Components/EmptyFeedView'
import { FilterSortBottomSheet } from '../../Components/menu/FilterSortBottomSheet'
import { MenuItemCard } from '../../Components/menu/MenuItemCard'
import { ScreenStateOverlay } from '../../Components/ScreenStateOverlay'
import { FONT_STYLE, ViewTypes } from '../../config/brand'
import { useAppState } from '../../core/AppContext'
import type { ScreenProps } from '../../core/routes'
import { isTwoForOne } from '../../records/menu'
import { SCREEN_CATEGORY_SCRN } from '../../services/analytics/analyticsConstants'
import { trackOutletScreen } from '../../services/analytics/firebaseEvents'
import type { MenuRecyclerRow } from '../../services/menu/menuRows'
import { useMenuFilters } from '../../services/menu/useMenuFilters'
import { Colors } from '../../theme/Colors'
import { ExploreSectionHeader } from './ExploreSectionHeader'
import { MenuFloats } from './MenuFloats'
import { OtherSections } from './OtherSections'
import { useExploreSection } from './useExploreSection'

/** The dishes of one section */
export function ExploreMenuSectionsScreen({ route }: ScreenProps<'ExploreMenuSectionsScreen'>) {
  const target = route.params ?? {}
  const filters = useMenuFilters()
  const { title, sectionId, rows, isLoading, isEmpty, others } = useExploreSection(target, filters.selection)
  const sections = useAppState(state => state.menuSectionList)
  useEffect(() => {
    void trackOutletScreen(`${target.sectionName ?? ''} - ${SCREEN_CATEGORY_SCRN}`)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the screen opens
  }, [])
  const showsFilters = !isTwoForOne(target) || filters.count > 0
  const nothingLeft = !isLoading && !isEmpty && rows.length === 0

  return (
    <View style={styles.screen}>
      <ExploreSectionHeader title={title} sectionId={sectionId} filters={showsFilters ? filters : undefined} />
      <FlatList
        data={rows}
        keyExtractor={rowKey}
        renderItem={({ item, index }) => drawRow(item, index, target.isPriceSlashView)}
        initialNumToRender={8}
        windowSize={7}
        ListHeaderComponent={nothingLeft ? <AppText style={styles.nothing}>No Items Found!</AppText> : null}
        ListFooterComponent={
          <>
            <EmptyFeedView show={isEmpty && others.length > 0} message="Menu is Empty" />
            {!isLoading && <OtherSections sections={others} />}
          </>
        }
        contentContainerStyle={styles.list}
      />
      <MenuFloats displayType="listview" sections={sections} />
      {filters.sheet && <FilterSortBottomSheet {...filters.sheet} />}
      <ScreenStateOverlay
        showLoader={isLoading}
        showEmptyFeedView={isEmpty && others.length === 0}
        emptyFeedViewMessage="Menu is empty!"
      />
    </View>
  )
}

const rowKey = (row: MenuRecyclerRow, index: number) =>
  'menuDetails' in row ? `${row.recyclerListViewType} ${row.menuDetails.id}` : String(index)

function drawRow(row: MenuRecyclerRow, index: number, isSlashView?: boolean) {
  if (row.recyclerListViewType === ViewTypes.MENU_ITEM)
    return <MenuItemCard data={row.menuDetails} isSlashView={isSlashView} />
  if (row.recyclerListViewType !== ViewTypes.MENU_SUBSECTION) return null
  return (
    <View style={[styles.divider, index <= 1 && styles.firstDivider]}>
      <View style={styles.rule} />
      <AppText style={styles.dividerText}>{row.menuDetails.itemName?.toUpperCase()}</AppText>
      <View style={styles.rule} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.homeBg },
  list: { paddingTop: 14, paddingBottom: 170 },
  nothing: { padding: 40, fontSize: 17, textAlign: 'center', color: Colors.text_color_grey },
  divider: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginTop: 10,
    marginBottom: 10,
    marginHorizontal: 15,
  },
  firstDivider: { marginTop: 4 },
  rule: { flex: 1, height: 1, backgroundColor: Colors.separator },
  dividerText: { fontSize: 15, fontFamily: FONT_STYLE.INTER_MEDIUM },
})
