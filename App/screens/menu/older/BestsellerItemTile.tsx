import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { ItemImage } from '../../../Components/menu/ItemImage'
import { FONT_STYLE, rupeeSymbol } from '../../../config/brand'
import type { MenuItem } from '../../../records/menu'
import { decimal } from '../../../records/readers'
import { Colors } from '../../../theme/Colors'

type BestsellerItemTileProps = {
  item: MenuItem
  /** Shows one large tile instead of one of two */
  isBestsellingItem?: boolean
}

/** Shows an item with its price. It can't be pressed. Nothing shows it yet. */
export function BestsellerItemTile({ item, isBestsellingItem }: BestsellerItemTileProps) {
  const { width } = useWindowDimensions()
  const side = isBestsellingItem ? width - 122 : width / 2 - 30
  return (
    <View style={[styles.tile, isBestsellingItem && [styles.frame, { width: width - 120 }]]}>
      <ItemImage item={item} style={{ width: side, height: side }} />
      <AppText style={styles.name}>{item.itemName}</AppText>
      <View style={styles.prices}>
        {decimal(item.sp) < decimal(item.mrp) && <AppText style={styles.before}>{`${rupeeSymbol}${item.mrp}`}</AppText>}
        <AppText style={styles.price}>{`${rupeeSymbol}${item.sp}`}</AppText>
      </View>
      <AppText style={styles.view}>View</AppText>
    </View>
  )
}

const styles = StyleSheet.create({
  tile: { alignItems: 'center', gap: 6, paddingBottom: 10, borderRadius: 12, backgroundColor: Colors.white },
  frame: { borderWidth: 1, borderColor: Colors.separator_color },
  name: { fontSize: 14, textAlign: 'center', fontFamily: FONT_STYLE.INTER_MEDIUM },
  prices: { flexDirection: 'row', gap: 6 },
  before: { textDecorationLine: 'line-through', color: Colors.gray_text },
  price: { fontFamily: FONT_STYLE.INTER_BOLD },
  view: {
    paddingHorizontal: 18,
    paddingVertical: 5,
    overflow: 'hidden',
    borderRadius: 14,
    color: Colors.white,
    backgroundColor: Colors.appColor,
  },
})
