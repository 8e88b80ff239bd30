import { StyleSheet, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { FONT_STYLE, rupeeSymbol } from '../../../config/brand'
import { Screens } from '../../../config/Screens'
import { Config } from '../../../config/serviceUrls'
import { NavigationService } from '../../../core/NavigationService'
import { Image } from '../../../platform/Image'
import type { MenuItem } from '../../../records/menu'
import type { Loose } from '../../../records/readers'
import { fixDecimalPoints } from '../../../services/texts/commonUtils'
import { useDebounce } from '../../../services/timing/useDebounce'
import { Colors } from '../../../theme/Colors'
import { Helpers } from '../../../theme/Helpers'

/** Nothing shows it yet. */
export function MenuItemGridCard({ item, sectionId }: { item: MenuItem; sectionId?: Loose }) {
  const { debounce } = useDebounce()
  const open = () =>
    NavigationService.navigate(Screens.MenuItemDetail, {
      menuItemData: item,
      isApiDriven: true,
      sectionId,
      itemId: item.id,
    })
  return (
    <PressableOpacity
      role="link"
      accessibilityLabel={item.itemName}
      style={[Helpers.elevatedCard, styles.card]}
      onPress={() => debounce(open)}
    >
      <Image source={item.image && Config.STATIC_IMG_URL + item.image} contentFit="cover" style={styles.image} />
      <AppText numberOfLines={2} style={styles.name}>
        {item.itemName}
      </AppText>
      <View style={styles.row}>
        <AppText style={styles.price}>{`${rupeeSymbol}${fixDecimalPoints(item.sp)}`}</AppText>
        <AppText style={styles.pill}>View</AppText>
      </View>
    </PressableOpacity>
  )
}

const styles = StyleSheet.create({
  card: { flex: 1, gap: 8, padding: 10, borderRadius: 14, backgroundColor: Colors.white },
  image: { width: '100%', aspectRatio: 1, borderRadius: 10 },
  name: { minHeight: 36, fontSize: 14, lineHeight: 18, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  price: { fontSize: 14.5, fontFamily: FONT_STYLE.INTER_BOLD },
  pill: {
    paddingHorizontal: 14,
    paddingVertical: 5,
    borderWidth: 1,
    borderRadius: 14,
    borderColor: Colors.appColor,
    color: Colors.appColor,
  },
})
