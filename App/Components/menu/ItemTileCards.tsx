import { Image } from 'expo-image'
import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { isCustomisable } from '../../services/menu/itemAvailability'
import { isValidVal } from '../../services/texts/commonUtils'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { AppText } from '../AppText'
import { PressableOpacity } from '../PressableOpacity'
import { DietMark } from './DietMark'
import { ItemMarks } from './ItemMarks'
import { ItemPicture } from './ItemPicture'
import type { ItemLookProps } from './menuItemCard.types'
import { PriceBlock } from './PriceBlock'

/** A picture with its name, for mosaics */
export const SearchTile = ({ item, width = 160, height = 160, onPress }: ItemLookProps) => (
  <PressableOpacity
    role="button"
    accessibilityLabel={item.itemName}
    style={[styles.mosaic, { width, height }]}
    onPress={onPress}
  >
    <ItemPicture item={item} style={StyleSheet.absoluteFill} />
    <Shade from="60%" />
    <View style={styles.mosaicName}>
      <DietMark diet={item.vegNonvegBoth} size={13} />
      <AppText numberOfLines={1} style={styles.lightName}>
        {item.itemName}
      </AppText>
    </View>
  </PressableOpacity>
)

/** One of two beside one another, or with `bannerFirst` a narrow one of a strip */
export function FeaturedTile({ item, price, bannerFirst, onPress, action }: ItemLookProps) {
  const { width } = useWindowDimensions()
  const tile = bannerFirst ? width / 2.4 : width / 2 - 20
  const side = tile - 17
  return (
    <PressableOpacity accessibilityLabel={item.itemName} style={[styles.tile, { width: tile }]} onPress={onPress}>
      <View>
        <ItemPicture item={item} style={[styles.picture, { width: side, height: side }]} />
        {bannerFirst && (
          <View style={styles.markOnPicture}>
            <DietMark diet={item.vegNonvegBoth} size={14} />
          </View>
        )}
      </View>
      {!bannerFirst && (
        <View style={styles.marks}>
          <ItemMarks item={item} size={13} />
        </View>
      )}
      <AppText numberOfLines={2} style={[styles.name, styles.twoLines]}>
        {item.itemName}
      </AppText>
      <View style={styles.rest} />
      <PriceBlock price={price} saving={bannerFirst ? 'beside' : 'below'} />
      {action}
    </PressableOpacity>
  )
}

/** The picture fills the tile; all texts stand on it. */
export function PosterTile({ item, price, type, isClosed, onPress, action }: ItemLookProps) {
  const { width } = useWindowDimensions()
  const side = type === 'small' ? width / 1.8 : width / 1.4
  return (
    <PressableOpacity
      accessibilityLabel={item.itemName}
      style={[styles.poster, { width: side, height: side }]}
      onPress={onPress}
    >
      <ItemPicture item={item} style={StyleSheet.absoluteFill} />
      <View style={[StyleSheet.absoluteFill, styles.veil]} />
      <LinearGradient colors={['rgba(0,0,0,0.55)', 'transparent']} style={styles.posterTop} />
      <Shade from="60%" />
      <View>
        <ItemMarks item={item} />
        <AppText numberOfLines={2} style={[styles.lightName, styles.posterName]}>
          {item.itemName}
        </AppText>
      </View>
      <View style={isClosed ? styles.column : styles.posterFoot}>
        <PriceBlock price={price} saving="above" light size={17} />
        {action}
      </View>
    </PressableOpacity>
  )
}

/** One of three beside one another */
export function FestiveTile({ item, price, isUnavailable, isClosed, isSoldOut, onPress, action }: ItemLookProps) {
  const { width } = useWindowDimensions()
  const side = width / 3.48
  return (
    <PressableOpacity
      accessibilityLabel={item.itemName}
      style={[styles.festive, { width: side }, isUnavailable && styles.dimmed]}
      onPress={onPress}
    >
      <View>
        <ItemPicture item={item} grey={isUnavailable} style={[styles.picture, { width: side, height: side }]} />
        {isUnavailable && <OutOfStock />}
        <View style={styles.markOnPicture}>
          <DietMark diet={item.vegNonvegBoth} size={13} />
        </View>
      </View>
      {!isClosed && !isSoldOut && !isUnavailable && <View style={styles.overPicture}>{action}</View>}
      <AppText numberOfLines={2} style={styles.smallName}>
        {item.itemName}
      </AppText>
      {isCustomisable(item) && <AppText style={styles.note}>Customisable</AppText>}
      <PriceBlock price={price} saving="above" stacked size={14} />
      {isClosed && !isUnavailable && action}
    </PressableOpacity>
  )
}

/** One of two beside the list of categories */
export function SidebarTile({ item, price, isUnavailable, isClosed, isSoldOut, onPress, action }: ItemLookProps) {
  const { width } = useWindowDimensions()
  const side = width / 2 - 30
  return (
    <PressableOpacity
      accessibilityLabel={item.itemName}
      style={[styles.tile, { width: width / 2 - 10 }, isUnavailable && styles.dimmed]}
      onPress={onPress}
    >
      <View>
        <ItemPicture
          item={item}
          grey={isUnavailable}
          fit={isUnavailable ? 'contain' : 'cover'}
          style={[styles.picture, { width: side, height: side }]}
        />
        {isUnavailable && <OutOfStock />}
      </View>
      <View style={styles.marks}>
        <ItemMarks item={item} strong size={13} />
      </View>
      <AppText numberOfLines={2} style={[styles.name, styles.twoLines]}>
        {item.itemName}
      </AppText>
      {isCustomisable(item) && <AppText style={styles.note}>Customisable</AppText>}
      <View style={styles.rest} />
      <View style={isClosed || isSoldOut ? styles.column : styles.foot}>
        <PriceBlock price={price} saving="above" stacked={!isClosed} />
        {!isUnavailable && action}
      </View>
    </PressableOpacity>
  )
}

/** A card with its picture and the button, and nothing about money */
export function BestSellingTile({ item, onPress, action }: ItemLookProps) {
  const { width } = useWindowDimensions()
  const side = width / 2 - 37
  return (
    <PressableOpacity
      accessibilityLabel={item.itemName}
      style={[styles.tile, { width: width / 2 - 20 }]}
      onPress={onPress}
    >
      <ItemPicture item={item} style={[styles.picture, { width: side, height: side }]} />
      <AppText numberOfLines={2} style={styles.name}>
        {item.itemName}
      </AppText>
      {action}
    </PressableOpacity>
  )
}

/** A large card that tells how many have ordered the dish */
export function BestsellerTile({ item, price, total_sold, isClosed, isSoldOut, onPress, action }: ItemLookProps) {
  const { width } = useWindowDimensions()
  const side = width - 197
  return (
    <PressableOpacity
      accessibilityLabel={item.itemName}
      style={[styles.tile, { width: width - 180 }]}
      onPress={onPress}
    >
      <View>
        <ItemPicture item={item} style={[styles.picture, { width: side, height: side }]} />
        {isValidVal(total_sold) && String(total_sold) !== '0' && (
          <View style={styles.sold}>
            <Image source={Images.trend_ic} style={styles.trend} />
            <AppText style={styles.soldText}>{`${total_sold} people have ordered this recently`}</AppText>
          </View>
        )}
      </View>
      <ItemMarks item={item} tagsAlone />
      <AppText style={styles.name}>{item.itemName}</AppText>
      <AppText numberOfLines={1} style={styles.note}>
        {item.description}
      </AppText>
      {isCustomisable(item) && <AppText style={styles.note}>Customisable</AppText>}
      <View style={isClosed || isSoldOut ? styles.column : styles.foot}>
        <PriceBlock price={price} saving="none" />
        {action}
      </View>
    </PressableOpacity>
  )
}

const Shade = ({ from }: { from: `${number}%` }) => (
  <LinearGradient colors={['transparent', 'rgba(0,0,0,0.75)']} style={[styles.shade, { top: from }]} />
)
const OutOfStock = () => <AppText style={styles.out}>OUT OF STOCK</AppText>

const styles = StyleSheet.create({
  mosaic: { overflow: 'hidden', borderRadius: 12, justifyContent: 'flex-end' },
  mosaicName: { flexDirection: 'row', alignItems: 'center', gap: 6, padding: 10 },
  shade: { position: 'absolute', left: 0, right: 0, bottom: 0 },
  tile: {
    gap: 6,
    padding: 8,
    borderWidth: 1,
    borderRadius: 14,
    borderColor: Colors.gray_border,
    backgroundColor: Colors.white,
  },
  picture: { borderRadius: 12 },
  markOnPicture: { position: 'absolute', left: 8, bottom: 8 },
  name: { fontSize: 14, lineHeight: 19, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
  twoLines: { minHeight: 38 },
  marks: { minHeight: 18, justifyContent: 'center' },
  lightName: { flexShrink: 1, fontSize: 13, fontFamily: FONT_STYLE.INTER_SEMIBOLD, color: Colors.white },
  rest: { flex: 1 },
  poster: { justifyContent: 'space-between', padding: 14, overflow: 'hidden', borderRadius: 18 },
  veil: { backgroundColor: Colors.translucent },
  posterTop: { position: 'absolute', top: 0, left: 0, right: 0, height: '45%' },
  posterName: { marginTop: 8, fontSize: 19, lineHeight: 25 },
  posterFoot: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between', gap: 8 },
  festive: { gap: 4 },
  dimmed: { opacity: 0.5 },
  overPicture: { alignSelf: 'flex-end', marginTop: -26, marginRight: 4 },
  smallName: { fontSize: 13, lineHeight: 17, fontFamily: FONT_STYLE.INTER_MEDIUM },
  note: { fontSize: 11, color: Colors.gray_text },
  foot: { flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between', gap: 4 },
  column: { gap: 6 },
  out: {
    position: 'absolute',
    top: '42%',
    alignSelf: 'center',
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: Colors.error_red,
    backgroundColor: Colors.white,
    fontSize: 11,
    fontFamily: FONT_STYLE.INTER_BOLD,
    color: Colors.error_red,
  },
  sold: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    padding: 8,
    borderBottomLeftRadius: 12,
    borderBottomRightRadius: 12,
    backgroundColor: Colors.translucent,
  },
  trend: { width: 16, height: 16 },
  soldText: { flex: 1, fontSize: 11, color: Colors.white },
})
