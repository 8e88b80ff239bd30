import { StyleSheet, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import type { MenuItem } from '../../records/menu'
import { buildTagList } from '../../services/menu/itemTagList'
import { isValidVal } from '../../services/texts/commonUtils'
import { Colors } from '../../theme/Colors'
import { AppText } from '../AppText'
import { DietMark } from './DietMark'

const usualLooks = new Map([
  ['new', { backgroundColor: Colors.lightOrange, color: Colors.orange }],
  ['bestseller', { backgroundColor: Colors.appColorFadeXl, color: Colors.appColor }],
])
const strongLooks = new Map([['new', { backgroundColor: Colors.green_material, color: Colors.white }]])
const otherLook = { backgroundColor: Colors.orange, color: Colors.white }

type ItemMarksProps = {
  item: MenuItem
  /** Shows the tags even if the item has no diet icon */
  tagsAlone?: boolean
  /** Uses white text on strong colours */
  strong?: boolean
  size?: number
}

/** Shows an item's diet and tags. */
export function ItemMarks({ item, tagsAlone = false, strong = false, size }: ItemMarksProps) {
  const tags = tagsAlone || isValidVal(item.vegNonvegBoth) ? buildTagList(item) : []
  const looks = strong ? strongLooks : usualLooks
  if (!isValidVal(item.vegNonvegBoth) && tags.length === 0) return null
  return (
    <View style={styles.row}>
      <DietMark diet={item.vegNonvegBoth} size={size} />
      {tags.map((tag, index) => (
        <AppText key={index} numberOfLines={1} style={[styles.tag, looks.get(tag.toLowerCase()) ?? otherLook]}>
          {tag}
        </AppText>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  tag: {
    paddingHorizontal: 7,
    paddingVertical: 2,
    borderRadius: 6,
    overflow: 'hidden',
    fontSize: 10,
    lineHeight: 14,
    fontFamily: FONT_STYLE.INTER_BOLD,
  },
})
