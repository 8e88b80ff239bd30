import { Image } from 'expo-image'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { MenuItemCard } from '../../Components/menu/MenuItemCard'
import { FONT_STYLE, MENU_LIST_VIEW_TYPES } from '../../config/brand'
import type { MenuItem, MenuSection } from '../../records/menu'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import type { MenuLayout } from './useMenuLayout'

const { GRID, LIST, IMAGE } = MENU_LIST_VIEW_TYPES

/** The dishes of a section in the chosen layout; a dish in several sizes is a block of its own. */
export function CategoryItems({
  section,
  layout,
  banner,
}: {
  section: MenuSection
  layout: MenuLayout
  banner?: string
}) {
  const { items = [] } = section
  const wraps = layout === GRID && !items.some(item => item.variants?.length)
  return (
    <View style={wraps ? styles.grid : undefined}>
      {items.map(item => (
        <ItemBlock key={String(item.id)} item={item} layout={layout} banner={banner} isNamed={items.length > 1} />
      ))}
    </View>
  )
}

type ItemBlockProps = {
  item: MenuItem
  layout: MenuLayout
  banner?: string
  /** Others stand beside it. */ isNamed: boolean
}

function ItemBlock({ item, layout, banner, isNamed }: ItemBlockProps) {
  const variants = item.variants ?? []
  const entries = variants.length > 0 ? variants : [item]
  const cards = entries.map(entry => (
    <MenuItemCard
      key={String(entry.id)}
      data={entry}
      isSlashView={layout === IMAGE}
      menuItemViewType={layout === GRID ? 'sidebar' : layout === LIST ? 'MenuItemWithSeprator' : undefined}
    />
  ))
  if (variants.length === 0 && layout === GRID) return cards
  return (
    <View>
      {isNamed && variants.length > 0 && <AppText style={styles.name}>{item.itemName}</AppText>}
      <View style={layout === GRID && styles.grid}>{cards}</View>
      {layout !== GRID && item.variants && variants.length < 3 && (
        <SectionBanner banner={banner} share={layout === IMAGE ? 0.3 : 0.4} />
      )}
    </View>
  )
}

/** As wide as the screen, and that share of it high */
export function SectionBanner({ banner, share }: { banner?: string; share: number }) {
  const { width } = useWindowDimensions()
  if (!banner) return null
  return (
    <Image
      source={banner}
      placeholder={Images.default_banner}
      contentFit="cover"
      style={[styles.banner, { width: width - 20, height: (width - 25) * share }]}
    />
  )
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingHorizontal: 6 },
  name: { margin: 12, fontSize: 16, fontFamily: FONT_STYLE.INTER_BOLD, color: Colors.black_text },
  banner: { alignSelf: 'center', marginBottom: 14, borderRadius: 14 },
})
