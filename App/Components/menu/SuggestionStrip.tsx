import type { ComponentType } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { useAppState } from '../../core/AppContext'
import type { PopularItemRef } from '../../records/menu'
import { getMenuItemById } from '../../services/menu/menuFeedUtils'
import { Colors } from '../../theme/Colors'
import { AppText } from '../AppText'
import type { MenuItemCardProps } from './menuItemCard.types'
import { splitIntoRows } from './splitIntoRows'

type SuggestionStripProps = {
  list: PopularItemRef[]
  /** The item card, which is passed as a prop because it imports this strip. */
  Card: ComponentType<MenuItemCardProps>
}

/** Shows suggestions below the item that was added last. */
export function SuggestionStrip({ list, Card }: SuggestionStripProps) {
  const menu = useAppState(state => state.menuFeedResponse)
  const items = list.map(entry => getMenuItemById(entry, menu))
  if (!items.some(Boolean)) return null
  return (
    <View style={styles.strip}>
      <View style={styles.tip} />
      <View style={styles.panel}>
        <AppText style={styles.title}>Frequently Ordered Together</AppText>
        {splitIntoRows(items).map((row, index) => (
          <ScrollView
            key={index}
            horizontal
            showsHorizontalScrollIndicator={false}
            overScrollMode="never"
            contentContainerStyle={styles.row}
          >
            {row.map((item, place) => (
              <Card key={String(item?.id ?? place)} data={item} menuItemViewType="reorderItems" />
            ))}
          </ScrollView>
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  strip: { marginBottom: 14 },
  tip: {
    width: 18,
    height: 18,
    marginLeft: '15%',
    marginBottom: -9,
    transform: [{ rotate: '45deg' }],
    backgroundColor: Colors.light_red3,
  },
  panel: { paddingVertical: 8, backgroundColor: Colors.light_red3 },
  title: {
    marginHorizontal: 20,
    marginBottom: 4,
    fontSize: 16,
    fontFamily: FONT_STYLE.INTER_BOLD,
    color: Colors.blackFade,
  },
  row: { gap: 10, paddingHorizontal: 15, paddingVertical: 5 },
})
