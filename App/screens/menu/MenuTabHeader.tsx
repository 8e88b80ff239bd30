import { Image } from 'expo-image'
import { LinearGradient } from 'expo-linear-gradient'
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { HomeHeaderSection } from '../../Components/feed/HomeHeaderSection'
import { ListHeader } from '../../Components/ListHeader'
import { FilterChipBar } from '../../Components/menu/FilterChipBar'
import { MenuItemCard } from '../../Components/menu/MenuItemCard'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { FONT_STYLE } from '../../config/brand'
import { Screens } from '../../config/Screens'
import { useAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { MenuItem } from '../../records/menu'
import { isOn } from '../../records/readers'
import type { useMenuFilters } from '../../services/menu/useMenuFilters'
import { isValidVal } from '../../services/texts/commonUtils'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { noItemsKind } from './menuTabRows'
import type { useMenuTabRows } from './useMenuTabRows'

type MenuTabHeaderProps = { menu: ReturnType<typeof useMenuTabRows>; filters: ReturnType<typeof useMenuFilters> }

/** What stands above the dishes: the outlet, its offers, the search, the filters and what people like most. */
export function MenuTabHeader({ menu, filters }: MenuTabHeaderProps) {
  const { business, promos, reviews, popular, popularTitle, rows, isLoading } = menu
  const { width } = useWindowDimensions()
  const kind = noItemsKind(filters.selection)
  return (
    <View>
      {business && (
        <>
          {isValidVal(business.header_img) && (
            <View style={styles.picture}>
              <Image source={business.header_img} contentFit="cover" style={{ width, height: width * 0.6 }} />
              <LinearGradient colors={['transparent', Colors.white]} style={styles.fade} />
            </View>
          )}
          <HomeHeaderSection
            isMenu
            menuWithHeader={Boolean(business.header_img)}
            promosList={promos}
            reviewData={reviews}
            onRatingClick={() => NavigationService.navigate(Screens.RatingAndReviewScreen)}
          />
          <MenuSearchRow />
          <FilterChipBar filters={filters} />
        </>
      )}
      {popular.length > 0 && (
        <>
          {Boolean(popularTitle) && <ListHeader title={popularTitle} />}
          <PopularStrip items={popular} />
        </>
      )}
      {kind !== undefined && rows.length === 0 && !isLoading && (
        <AppText style={styles.nothing}>
          {'No '}
          <AppText style={styles.bold}>{kind}</AppText>
          Items Found!
        </AppText>
      )}
    </View>
  )
}

/** Leads to the search of the menu; a vegetarian outlet says so beside it. */
export function MenuSearchRow() {
  const { debounce } = useDebounce()
  const isVeg = useAppState(({ currentStoreData: outlet }) => Boolean(outlet) && isOn((outlet || {}).pureVegetarian))
  const search = () => NavigationService.navigate(Screens.Search, { source: 'home' })
  return (
    <View style={styles.searchRow}>
      <PressableOpacity
        role="button"
        accessibilityLabel="Search Menu"
        style={styles.search}
        onPress={() => debounce(search)}
      >
        <AppText style={styles.searchText}>Search Menu</AppText>
        <Image source={Images.search_ic_gray} style={styles.lens} />
      </PressableOpacity>
      {isVeg && (
        <View style={styles.veg}>
          <Image source={Images.pure_veg_ic} style={styles.lens} />
          <AppText style={styles.vegText}>Pure Veg</AppText>
        </View>
      )}
    </View>
  )
}

const drawPopular = ({ item }: { item: MenuItem }) => <MenuItemCard data={item} menuItemViewType="newFeaturedItems" />
const itemKey = (item: MenuItem) => String(item.id)

const PopularStrip = ({ items }: { items: MenuItem[] }) =>
  items.length === 1 ? (
    drawPopular({ item: items[0]! })
  ) : (
    <FlatList
      horizontal
      data={items}
      keyExtractor={itemKey}
      renderItem={drawPopular}
      initialNumToRender={4}
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.strip}
    />
  )

const styles = StyleSheet.create({
  picture: { backgroundColor: Colors.appColor },
  fade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: '40%' },
  searchRow: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingHorizontal: 12, paddingTop: 12 },
  search: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    height: 46,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: Colors.separator_color,
    backgroundColor: Colors.white,
  },
  searchText: { flex: 1, fontSize: 15, color: Colors.gray_text },
  lens: { width: 20, height: 20 },
  veg: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  vegText: { fontSize: 13, fontFamily: FONT_STYLE.INTER_SEMIBOLD, color: Colors.green_new },
  strip: { gap: 12, paddingHorizontal: 12 },
  nothing: { padding: 40, fontSize: 17, textAlign: 'center', color: Colors.text_color_grey },
  bold: { fontFamily: FONT_STYLE.INTER_BOLD },
})
