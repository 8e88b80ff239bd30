import { type ReactNode, useEffect, useMemo } from 'react'
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native'
import { renderAnchoredScrollView } from '../../Components/AnchoredScrollView'
import { AppText } from '../../Components/AppText'
import { MenuItemCard } from '../../Components/menu/MenuItemCard'
import type { MenuItemViewType } from '../../Components/menu/menuItemCard.types'
import { EmptyFeedView } from '../../Components/states/EmptyFeedView'
import { EmptyList } from '../../Components/states/EmptyList'
import { ExploreTabShimmerScreen } from '../../Components/states/ExploreTabShimmerScreen'
import { ScreenStateOverlay } from '../../Components/states/ScreenStateOverlay'
import { FONT_STYLE, MENU_LIST_VIEW_TYPES } from '../../config/brand'
import { feedBannerShowOntheTop } from '../../config/flags'
import { Image } from '../../platform/Image'
import { SCREEN_CATEGORIES_SCRN } from '../../services/analytics/analyticsConstants'
import { trackOutletScreen } from '../../services/analytics/firebaseEvents'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { type CategoryRow, categoryRows } from './categoryRows'
import { MenuLayoutSwitch } from './MenuLayoutSwitch'
import type { useMenuCategory } from './useMenuCategory'
import { type MenuLayout, useMenuLayout } from './useMenuLayout'

type CategoryItemsProps = {
  category: Omit<ReturnType<typeof useMenuCategory>, 'banner'> & { banner?: string }
  title?: string
  footer?: ReactNode
  /** The name of the screen in analytics */
  screenName?: string
  rowsOf?: typeof categoryRows
}

/** Shows the items of a section in the layout that the customer has chosen. */
export function CategoryItems(props: CategoryItemsProps) {
  const { category, title, footer, screenName = SCREEN_CATEGORIES_SCRN, rowsOf = categoryRows } = props
  const { sections, banner, isLoading } = category
  const { layout, choose } = useMenuLayout()
  const rows = useMemo(() => rowsOf(sections, layout, Boolean(banner)), [rowsOf, sections, layout, banner])
  useEffect(() => void trackOutletScreen(screenName), [screenName])
  const isEmpty = sections.length === 0
  return (
    <View style={styles.screen}>
      {isEmpty && (
        <>
          <ExploreTabShimmerScreen show={isLoading} />
          <EmptyList list={category}>
            <EmptyFeedView show message="Menu is empty!" />
          </EmptyList>
        </>
      )}
      {!isEmpty && (
        <FlatList
          // A new key for each section makes the list start at its top.
          key={String(sections[0]!.sectionId)}
          data={rows}
          keyExtractor={({ key }) => key}
          renderItem={({ item }) => <CategoryLine row={item} layout={layout} banner={banner} />}
          renderScrollComponent={renderAnchoredScrollView}
          initialNumToRender={8}
          windowSize={7}
          ListHeaderComponent={
            <>
              <View style={styles.titleRow}>
                <AppText role={title ? 'heading' : undefined} style={styles.title}>
                  {title}
                </AppText>
                <MenuLayoutSwitch layout={layout} onChoose={choose} />
              </View>
              {feedBannerShowOntheTop && <SectionBanner banner={banner} share={0.3} />}
            </>
          }
          ListFooterComponent={<View style={styles.footer}>{footer}</View>}
        />
      )}
      <ScreenStateOverlay showLoader={isLoading && !isEmpty} />
    </View>
  )
}

const { GRID, LIST, IMAGE } = MENU_LIST_VIEW_TYPES
const cardTypes = new Map<MenuLayout, MenuItemViewType>([
  [GRID, 'sidebar'],
  [LIST, 'MenuItemWithSeprator'],
])

function CategoryLine({ row, layout, banner }: { row: CategoryRow; layout: MenuLayout; banner?: string }) {
  if ('isBanner' in row) return <SectionBanner banner={banner} share={layout === IMAGE ? 0.3 : 0.4} />
  if (!('items' in row)) return <AppText style={styles.name}>{row.name}</AppText>
  const cards = row.items.map(item => (
    <MenuItemCard
      key={String(item.id)}
      data={item}
      isSlashView={layout === IMAGE}
      menuItemViewType={cardTypes.get(layout)}
    />
  ))
  return layout === GRID ? <View style={styles.pair}>{cards}</View> : cards
}

/** `share` is the height as a share of the width. */
function SectionBanner({ banner, share }: { banner?: string; share: number }) {
  const { width } = useWindowDimensions()
  if (!banner) return null
  return (
    <Image
      source={banner}
      placeholder={Images.default_banner}
      placeholderContentFit="cover"
      contentFit="cover"
      style={[styles.banner, { width: width - 20, height: (width - 25) * share }]}
    />
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  title: { flex: 1, fontSize: 17, fontFamily: FONT_STYLE.INTER_BOLD },
  name: {
    marginTop: 6,
    marginBottom: 12,
    marginHorizontal: 12,
    fontSize: 16,
    fontFamily: FONT_STYLE.INTER_BOLD,
    color: Colors.black_text,
  },
  pair: { flexDirection: 'row', gap: 8, marginHorizontal: 6, marginBottom: 8 },
  banner: { alignSelf: 'center', marginBottom: 14, borderRadius: 14 },
  footer: { paddingBottom: 170 },
})
