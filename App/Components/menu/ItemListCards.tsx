import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { FONT_STYLE, MENU_IMG_TYPE } from '../../config/brand'
import { useAppState } from '../../core/AppContext'
import { sameId } from '../../records/readers'
import { isCustomisable } from '../../services/menu/itemAvailability'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { AppText } from '../AppText'
import { FoldedText } from '../FoldedText'
import { PressableOpacity } from '../PressableOpacity'
import { StarRating } from '../StarRating'
import { ItemMarks } from './ItemMarks'
import { hasPicture, ItemPicture } from './ItemPicture'
import type { ItemLookProps } from './menuItemCard.types'
import { PriceBlock } from './PriceBlock'

/** A row of the menu: texts at the left, the picture with the add button over its foot at the right. */
export function ItemRowCard(props: ItemLookProps) {
  const { item, price, isUnavailable, isClosed, isHomeFeed, menuItemViewType, onPress, action } = props
  const { width } = useWindowDimensions()
  const side = width / 2.3 - 40
  const margin = { marginHorizontal: isHomeFeed || menuItemViewType ? 15 : 10 }
  const note = isCustomisable(item) && <AppText style={styles.note}>Customisable</AppText>
  const withPicture = hasPicture(item)
  return (
    <PressableOpacity
      accessibilityLabel={[props.variantOf, item.itemName].filter(Boolean).join(', ')}
      style={[styles.card, margin]}
      onPress={onPress}
    >
      <View style={[styles.row, isUnavailable && styles.dimmed]}>
        <View style={styles.texts}>
          <ItemMarks item={item} />
          <ItemName {...props} />
          <PriceBlock price={price} />
          {Boolean(item.description) && <FoldedText text={item.description!} style={styles.description} />}
          <Rating rating={item.avgRating} />
          {isClosed && note}
        </View>
        <View style={[styles.side, { width: side }]}>
          {withPicture && <ItemPicture item={item} style={[styles.picture, { width: side, height: side }]} />}
          {!isClosed && <View style={[styles.action, withPicture && styles.overPicture]}>{action}</View>}
          {!isClosed && note}
        </View>
      </View>
      {isClosed && <View style={styles.closed}>{action}</View>}
    </PressableOpacity>
  )
}

/** The large-picture form */
export function ItemPictureCard(props: ItemLookProps) {
  const { item, price, isUnavailable, isClosed, isHomeFeed, onPress, action } = props
  const { width } = useWindowDimensions()
  const isWide = useAppState(({ currentStoreData: outlet }) =>
    sameId((outlet || {}).image_layout, MENU_IMG_TYPE.RECTANGLE),
  )
  const side = width - 45
  return (
    <PressableOpacity
      accessibilityLabel={[props.variantOf, item.itemName].filter(Boolean).join(', ')}
      style={[styles.card, { marginHorizontal: isHomeFeed ? 15 : 10 }, isUnavailable && styles.dimmed]}
      onPress={onPress}
    >
      <ItemPicture
        item={item}
        grey={isUnavailable}
        fit={isWide && !isUnavailable ? 'cover' : 'contain'}
        style={[styles.picture, styles.large, { width: side, height: side }]}
      />
      <View style={styles.below}>
        <ItemMarks item={item} />
        <ItemName {...props} />
        {Boolean(item.description) && (
          <AppText numberOfLines={2} style={styles.description}>
            {item.description}
          </AppText>
        )}
        {isCustomisable(item) && <AppText style={styles.note}>Customisable</AppText>}
        <Rating rating={item.avgRating} />
        <View style={isClosed ? styles.footColumn : styles.foot}>
          <PriceBlock price={price} size={17} />
          {action}
        </View>
      </View>
    </PressableOpacity>
  )
}

const ItemName = ({ variantOf, item }: ItemLookProps) => (
  <View>
    {variantOf && <AppText style={styles.name}>{variantOf}</AppText>}
    <AppText style={variantOf ? styles.variant : styles.name}>{item.itemName}</AppText>
  </View>
)

/** Poor ratings are not shown. */
export function Rating({ rating }: { rating?: string | number | null }) {
  const stars = Number.parseFloat(String(rating))
  return stars >= 3 ? <StarRating rating={stars} color={Colors.yellow} /> : null
}

const styles = StyleSheet.create({
  card: {
    marginBottom: 14,
    padding: 14,
    borderRadius: 16,
    backgroundColor: Colors.white,
    ...Helpers.elevatedCard,
  },
  row: { flexDirection: 'row', gap: 12 },
  dimmed: { opacity: 0.5 },
  texts: { flex: 1, gap: 5 },
  name: { fontSize: 16, lineHeight: 21, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
  variant: { fontSize: 14, lineHeight: 20 },
  description: { fontSize: 13, lineHeight: 18, color: Colors.gray_text },
  note: { fontSize: 11, color: Colors.gray_text },
  side: { alignItems: 'center', gap: 5 },
  picture: { borderRadius: 14 },
  large: { alignSelf: 'center', marginBottom: 10 },
  below: { gap: 5 },
  action: { alignItems: 'center', justifyContent: 'center' },
  overPicture: { marginTop: -24 },
  closed: { marginTop: 10 },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8, marginTop: 4 },
  footColumn: { gap: 10, marginTop: 4 },
})
