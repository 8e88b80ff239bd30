import { StyleSheet, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import type { MenuItem } from '../../records/menu'
import { decimal } from '../../records/readers'
import { Colors } from '../../theme/Colors'
import { Heading } from '../AppText'
import { DietMark } from '../menu/DietMark'
import { StarRating } from '../StarRating'

type SheetItemHeaderProps = { menuItem: Pick<MenuItem, 'itemName' | 'vegNonvegBoth' | 'avgRating'> }

/** Shows the item above its options, also while they scroll. */
export function SheetItemHeader({ menuItem: { itemName, vegNonvegBoth, avgRating } }: SheetItemHeaderProps) {
  const rating = decimal(avgRating)
  return (
    <View style={styles.header}>
      <DietMark diet={vegNonvegBoth} size={18} />
      <Heading style={styles.name}>{itemName}</Heading>
      {rating >= 3 && <StarRating rating={rating} size={14} />}
    </View>
  )
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    padding: 15,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    borderBottomWidth: 1,
    borderBottomColor: Colors.separator_color,
    backgroundColor: Colors.white,
  },
  name: { flex: 1, fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 20 },
})
