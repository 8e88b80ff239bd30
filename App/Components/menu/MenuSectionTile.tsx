import { LinearGradient } from 'expo-linear-gradient'
import { memo, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { categoryCardView } from '../../config/flags'
import { Screens } from '../../config/Screens'
import { Config } from '../../config/serviceUrls'
import { UPDATE_SCROLL_SECTION_ID } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { Image } from '../../platform/Image'
import { type CollectionRecord, isTwoForOne, type MenuSectionEntry, type SubSection } from '../../records/menu'
import { type Loose, wholeNumber } from '../../records/readers'
import { openMenuSection, openSectionBogoWizard } from '../../services/menu/openMenuSection'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Images } from '../../theme/Images'
import { AppText } from '../AppText'
import { Icon } from '../Icon'
import { PressableOpacity } from '../PressableOpacity'

/** A section of the menu or, with `collections`, a collection */
type TileRecord = MenuSectionEntry & CollectionRecord

type MenuSectionTileProps = {
  item: TileRecord
  collections?: boolean
  /** "listview" shows a line, "grid" a card. */
  displayType?: 'listview' | 'grid'
  /** Shows the name on the image */
  isHomeScreen?: boolean
  /** For lists that scroll sideways */
  isCarouselView?: boolean
  /** For the list of all sections */
  isMenuSection?: boolean
  /** The number of tiles in a row: "2", "3" or "4" */
  rowElement?: Loose
  /** Without it, a press opens the section. */
  onItemClick?: (item: TileRecord, index?: number, subSection?: SubSection) => void
  isExpanded?: boolean
  onExpand?: () => void
  onCollapse?: () => void
  /** A press calls `onItemClick`, even if the section could be expanded */
  disableSubSectionFlow?: boolean
}

/** Shows a section or a collection in any list of the app. */
export const MenuSectionTile = memo(function MenuSectionTile(props: MenuSectionTileProps) {
  const { debounce } = useDebounce()
  const { item, collections, onItemClick } = props
  if (props.displayType === 'listview') return <ListLine {...props} />
  const press = () => debounce(() => (onItemClick ? onItemClick(item) : openTile(item, collections)))
  return props.isHomeScreen ? <NameOnImage item={item} press={press} /> : <NameUnderImage {...props} press={press} />
})

function openTile(item: TileRecord, collections = false) {
  const { id, sectionName, collectionName, viewType } = item
  dispatchAction({ type: UPDATE_SCROLL_SECTION_ID, scrollSectionId: id })
  if (isTwoForOne(item)) return openSectionBogoWizard(id)
  if (collections)
    return NavigationService.navigate(Screens.CollectionsListScreen, { collectionId: id, collectionName, collections })
  openMenuSection({ sectionId: id, sectionName, viewType })
}

function ListLine(props: MenuSectionTileProps) {
  const { item, isExpanded, onItemClick } = props
  const lines = item.subSection ?? []
  function press() {
    if (lines.length === 0 || props.disableSubSectionFlow) return onItemClick?.(item)
    if (isExpanded) props.onCollapse?.()
    else props.onExpand?.()
  }
  return (
    <View>
      <PressableOpacity aria-expanded={isExpanded} onPress={press} style={styles.line}>
        <AppText style={[styles.lineName, isExpanded && styles.bold]}>{item.sectionName}</AppText>
        {lines.length > 0 && (
          <View style={styles.expander}>
            <Icon name={isExpanded ? 'minus' : 'plus'} size={12} color={Colors.appColor} />
          </View>
        )}
        <AppText style={styles.count}>{`(${item.itemCount ?? 0})`}</AppText>
      </PressableOpacity>
      {isExpanded &&
        lines.map((line, index) => (
          <PressableOpacity
            key={String(line.id ?? index)}
            onPress={() => onItemClick?.(item, index, line)}
            style={[styles.line, styles.indented]}
          >
            <AppText style={styles.lineName}>{line.itemName}</AppText>
          </PressableOpacity>
        ))}
    </View>
  )
}

type Pressed = { press: () => void }

function NameOnImage({ item, press }: { item: TileRecord } & Pressed) {
  const side = useWindowDimensions().width / 2 - 20
  return (
    <PressableOpacity onPress={press} style={[styles.homeTile, { width: side, height: side }]}>
      <Image
        source={item.image ? Config.STATIC_IMG_URL + item.image : Images.monochrome}
        contentFit="contain"
        style={StyleSheet.absoluteFill}
      />
      <LinearGradient colors={['#000000a6', '#00000000', '#00000066']} style={StyleSheet.absoluteFill} />
      <AppText style={styles.homeName}>{item.sectionName?.trim()}</AppText>
    </PressableOpacity>
  )
}

function NameUnderImage(props: MenuSectionTileProps & Pressed) {
  const { item, collections, isCarouselView, displayType, press } = props
  const isCard = categoryCardView || displayType === 'grid'
  const width = tileWidth(useWindowDimensions().width, isCard, props)
  const side = isCarouselView || displayType === 'grid' ? width - 20 : width
  const isSmall = !isCarouselView && wholeNumber(props.rowElement) === 4
  const fillsCard = isCard && side === width
  const card = [
    styles.card,
    !isCarouselView && !props.isMenuSection && Helpers.elevatedCard,
    isCarouselView && styles.carouselCard,
    collections && styles.collection,
  ]
  return (
    <PressableOpacity onPress={press} style={[styles.tile, { width }, isCard && card, fillsCard && styles.filled]}>
      <TileImage item={item} collections={collections} side={side} fillsCard={fillsCard} />
      <AppText numberOfLines={3} maxFontSizeMultiplier={1.3} style={[styles.name, isSmall && styles.smallName]}>
        {(collections ? item.collectionName : item.sectionName)?.trim()}
      </AppText>
    </PressableOpacity>
  )
}

function tileWidth(window: number, isCard: boolean, { isCarouselView, rowElement }: MenuSectionTileProps): number {
  if (isCarouselView) return isCard ? window / 3 - 20 : window / 3.2
  const perLine = wholeNumber(rowElement)
  if (perLine === 3) return isCard ? window / 3.4 - 20 : window / 3 - 20
  if (perLine === 2) return isCard ? window / 2.6 : window / 2 - 22
  return isCard ? window / 4 - 30 : window / 3 - 30
}

type TileImageProps = Pick<MenuSectionTileProps, 'item' | 'collections'> & { side: number; fillsCard: boolean }

function TileImage({ item, collections, side, fillsCard }: TileImageProps) {
  const [isMissing, setIsMissing] = useState(false)
  const url = collections ? item.collectionImage : item.image && Config.STATIC_IMG_URL + item.image
  return (
    <Image
      source={url && !isMissing ? url : Images.monochrome}
      placeholder={Images.monochrome}
      contentFit="contain"
      placeholderContentFit="contain"
      onError={() => setIsMissing(true)}
      style={[fillsCard ? styles.upperImage : styles.image, { width: side, height: side }]}
    />
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 12 },
  lineName: { flexShrink: 1, fontSize: 15 },
  bold: { fontFamily: FONT_STYLE.INTER_BOLD },
  expander: {
    width: 20,
    height: 20,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.appColorFadeXl,
  },
  count: { flexGrow: 1, fontSize: 15, textAlign: 'right' },
  indented: { marginLeft: 20 },
  homeTile: { borderRadius: 20, overflow: 'hidden', backgroundColor: Colors.white },
  homeName: { margin: 15, fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 16, color: Colors.white },
  tile: { alignItems: 'center', paddingTop: 8 },
  card: { marginBottom: 10, borderRadius: 15, backgroundColor: Colors.white },
  carouselCard: { paddingTop: 9, borderRadius: 10 },
  collection: { marginBottom: 0 },
  filled: { paddingTop: 0 },
  image: { borderRadius: 12 },
  upperImage: { borderTopLeftRadius: 15, borderTopRightRadius: 15 },
  name: {
    marginTop: 6,
    marginBottom: 10,
    paddingHorizontal: 4,
    fontFamily: FONT_STYLE.INTER_MEDIUM,
    fontSize: 13,
    textAlign: 'center',
  },
  smallName: { fontSize: 12 },
})
