import { LinearGradient } from 'expo-linear-gradient'
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { HomeHeaderSection } from '../../../Components/feed/HomeHeaderSection'
import { ListHeader } from '../../../Components/ListHeader'
import { FilterChipBar } from '../../../Components/menu/FilterChipBar'
import { MenuItemCard } from '../../../Components/menu/MenuItemCard'
import { MenuSearchRow } from '../../../Components/menu/MenuSearchRow'
import { EmptyFeedView } from '../../../Components/states/EmptyFeedView'
import { EmptyList } from '../../../Components/states/EmptyList'
import { FONT_STYLE } from '../../../config/brand'
import { Screens } from '../../../config/Screens'
import { NavigationService } from '../../../core/NavigationService'
import { Image } from '../../../platform/Image'
import type { MenuItem } from '../../../records/menu'
import type { useMenuFilters } from '../../../services/menu/useMenuFilters'
import { isValidVal } from '../../../services/texts/commonUtils'
import { Colors } from '../../../theme/Colors'
import { MenuPacks } from './MenuPacks'
import { emptyFilterText } from './menuTabRows'
import type { useMenuTabRows } from './useMenuTabRows'

type MenuTabHeaderProps = { menu: ReturnType<typeof useMenuTabRows>; filters: ReturnType<typeof useMenuFilters> }

/** Shows what is above the menu's items: the outlet, offers, search, filters, packs and popular items. */
export function MenuTabHeader({ menu, filters }: MenuTabHeaderProps) {
  const { business, promos, reviews, popular, popularTitle, rows, isLoading, hasFailed } = menu
  const { width } = useWindowDimensions()
  const filterText = emptyFilterText(filters.selection)
  return (
    <View>
      {/* If the menu failed to load, the outlet's name is still known. */}
      {hasFailed && !business && <HomeHeaderSection isMenu />}
      {business && (
        <>
          {isValidVal(business.header_img) && (
            <View style={styles.image}>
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
      {rows.length === 0 && (
        <EmptyList list={menu}>
          {menu.isEmpty && (
            <View style={styles.empty}>
              <EmptyFeedView show message="Menu is empty!" />
            </View>
          )}
        </EmptyList>
      )}
      {!isLoading && <MenuPacks />}
      {popular.length > 0 && (
        <>
          {Boolean(popularTitle) && <ListHeader title={popularTitle} />}
          <PopularStrip items={popular} />
        </>
      )}
      {filterText !== undefined && rows.length === 0 && !isLoading && (
        <AppText style={styles.nothing}>
          {'No '}
          <AppText style={styles.bold}>{filterText}</AppText>
          Items Found!
        </AppText>
      )}
    </View>
  )
}

const renderPopularItem = ({ item }: { item: MenuItem }) => (
  <MenuItemCard data={item} menuItemViewType="newFeaturedItems" />
)
const itemKey = (item: MenuItem) => String(item.id)

const PopularStrip = ({ items }: { items: MenuItem[] }) =>
  items.length === 1 ? (
    <View style={styles.strip}>{renderPopularItem({ item: items[0]! })}</View>
  ) : (
    <FlatList
      horizontal
      data={items}
      keyExtractor={itemKey}
      renderItem={renderPopularItem}
      initialNumToRender={4}
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.strip}
    />
  )

const styles = StyleSheet.create({
  image: { backgroundColor: Colors.appColor },
  fade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: '40%' },
  strip: { gap: 12, paddingHorizontal: 12, paddingBottom: 14 },
  // The message fills its parent, which has no height of its own inside a list.
  empty: { height: 340 },
  nothing: { padding: 40, fontSize: 17, textAlign: 'center', color: Colors.text_color_grey },
  bold: { fontFamily: FONT_STYLE.INTER_BOLD },
})
