import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { FONT_STYLE } from '../../config/brand'
import { Screens } from '../../config/Screens'
import { Config } from '../../config/serviceUrls'
import { NavigationService } from '../../core/NavigationService'
import { Image } from '../../platform/Image'
import type { MenuSectionEntry } from '../../records/menu'
import { type Loose, sameId } from '../../records/readers'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'

type MenuSectionCardProps = {
  item: MenuSectionEntry
  /** "sidebar" is a tile of the strip above the items, anything else a card. */
  viewType?: string
  currentSelectedSection?: MenuSectionEntry
  /** With "menu category", a press calls `onItemClick`. Otherwise it opens the section. */
  origin?: string
  onItemClick?: () => void
  /** The number of cards in a row: "2" or "3" */
  rowElement?: Loose
  type?: string
}

export function MenuSectionCard(props: MenuSectionCardProps) {
  const { item, viewType, origin, onItemClick } = props
  function press() {
    if (origin === 'menu category') return onItemClick?.()
    NavigationService.navigate(Screens.MenuCategoryList, { sectionId: item.id, sectionName: item.sectionName })
  }
  return viewType === 'sidebar' ? <StripTile {...props} press={press} /> : <Card {...props} press={press} />
}

type FormProps = MenuSectionCardProps & { press: () => void }

function StripTile({ item, currentSelectedSection, press }: FormProps) {
  const { width } = useWindowDimensions()
  const isSelected = sameId(currentSelectedSection?.id, item.id)
  return (
    <PressableOpacity
      role="tab"
      accessibilityLabel={item.sectionName}
      aria-selected={isSelected}
      style={[styles.tile, { width: width / 5 }, isSelected && styles.selected]}
      onPress={press}
    >
      <SectionImage item={item} style={styles.round} />
      <AppText numberOfLines={3} style={[styles.tileName, isSelected && styles.selectedName]}>
        {item.sectionName}
      </AppText>
      <View style={[styles.bar, isSelected && styles.selectedBar]} />
    </PressableOpacity>
  )
}

function Card({ item, rowElement, type, press }: FormProps) {
  const window = useWindowDimensions()
  const side = sameId(rowElement, 2) ? window.width / 2 - 22 : window.width / 3 - 20
  return (
    <PressableOpacity accessibilityLabel={item.sectionName} style={styles.card} onPress={press}>
      <SectionImage item={item} style={{ width: side, height: side }} />
      <AppText style={[styles.cardName, type === 'merchant' && styles.merchant]}>{item.sectionName}</AppText>
    </PressableOpacity>
  )
}

const SectionImage = ({ item, style }: { item: MenuSectionEntry; style: { width: number; height: number } }) => (
  <Image
    source={item.image ? Config.STATIC_IMG_URL + item.image : Images.monochrome}
    placeholder={Images.monochrome}
    style={style}
  />
)

const styles = StyleSheet.create({
  tile: { minHeight: 110, alignItems: 'center', paddingTop: 8, paddingBottom: 10 },
  selected: { borderTopLeftRadius: 10, borderTopRightRadius: 10, backgroundColor: Colors.appColorFadeXl },
  round: { width: 50, height: 50, borderRadius: 25 },
  tileName: {
    marginTop: 4,
    paddingHorizontal: 2,
    fontSize: 12,
    lineHeight: 15,
    textAlign: 'center',
    color: Colors.text_color,
  },
  selectedName: { fontFamily: FONT_STYLE.INTER_BOLD, color: Colors.appColor },
  bar: { position: 'absolute', bottom: 0, width: 80, height: 6, borderTopLeftRadius: 6, borderTopRightRadius: 6 },
  selectedBar: { backgroundColor: Colors.appColor },
  card: { alignItems: 'center', minHeight: 150, gap: 8, borderRadius: 12, backgroundColor: Colors.white },
  cardName: { paddingBottom: 8, fontSize: 15, textAlign: 'center', color: Colors.text_color },
  merchant: { color: Colors.black },
})
