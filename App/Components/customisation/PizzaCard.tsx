import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { Config } from '../../config/serviceUrls'
import { useAppState } from '../../core/AppContext'
import { Image } from '../../platform/Image'
import { hasImage, isSoldOut } from '../../records/menu'
import { decimal, isOn } from '../../records/readers'
import { nextOpeningText } from '../../services/outlets/openingHours'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Images } from '../../theme/Images'
import { AppText } from '../AppText'
import { gradientColors, onBrandColor } from '../buttons/ctaLook'
import { ExpandableText } from '../ExpandableText'
import { Icon } from '../Icon'
import { DietMark } from '../menu/DietMark'
import { PressableOpacity } from '../PressableOpacity'
import { StarRating } from '../StarRating'
import { OptionPrice } from './OptionPrice'
import { ownDescription } from './optionTexts'
import type { AnyOption, OptionLookProps } from './sheets.types'

/** Shows a pizza of a two-for-one item. */
export function PizzaCard(props: OptionLookProps) {
  const { item, showStrikePrice, bothItemsAdded, isDetailView, isChosen, isDisabled: isDead, press } = props
  const { width } = useWindowDimensions()
  const outlet = useAppState(state => state.currentStoreData)
  const isClosed = Boolean(outlet && isOn(outlet.outlet_closed))
  const side = width / 2.3 - 50
  const description = ownDescription(item)
  const select =
    !bothItemsAdded &&
    !isClosed &&
    (isSoldOut(item) ? <AppText style={styles.out}>Out of Stock</AppText> : <SelectButton isChosen={isChosen} />)
  return (
    <PressableOpacity
      role="radio"
      aria-checked={isChosen}
      aria-disabled={isDead}
      disablePressedOpacity={isDead}
      onPress={press}
      style={[Helpers.elevatedCard, styles.card, isChosen && !bothItemsAdded && styles.chosen]}
    >
      <View style={styles.content}>
        <View style={styles.texts}>
          <DietLine item={item} />
          <AppText style={styles.name}>{item.itemName}</AppText>
          {description && <ExpandableText text={description} style={styles.description} />}
          {decimal(item.avgRating) >= 3 && <StarRating rating={decimal(item.avgRating)} size={14} />}
          <OptionPrice item={item} showStrikePrice={showStrikePrice} taxNoteSize={isDetailView ? 14 : 12} />
        </View>
        {hasImage(item) ? (
          <View style={styles.imageColumn}>
            <Image
              source={Config.STATIC_IMG_URL + item.image}
              placeholder={Images.monochrome}
              placeholderContentFit="contain"
              style={[styles.image, { width: side, height: side }]}
            />
            {select && <View style={styles.onImage}>{select}</View>}
          </View>
        ) : (
          select
        )}
      </View>
      {outlet && isClosed && <AppText style={styles.closed}>{nextOpeningText(outlet)}</AppText>}
    </PressableOpacity>
  )
}

function DietLine({ item }: { item: AnyOption }) {
  const diet = item.vegNonvegBoth
  if (!diet || diet === 'undefined' || diet === 'null') return null
  const tag = (isOn(item.recommended) && 'Bestseller') || (isOn(item.newItem) && 'New')
  return (
    <View style={styles.dietLine}>
      <DietMark diet={diet} size={15} />
      {tag && <AppText style={[styles.tag, tag === 'New' && styles.newTag]}>{tag}</AppText>}
    </View>
  )
}

/** Only shows whether the pizza is chosen. A press anywhere on the card chooses it. */
const SelectButton = ({ isChosen }: { isChosen: boolean }) =>
  isChosen ? (
    <LinearGradient colors={gradientColors} style={styles.select}>
      <Icon name="check" size={16} color={onBrandColor} />
      <AppText style={[styles.selectText, { color: onBrandColor }]}>Selected</AppText>
    </LinearGradient>
  ) : (
    <View style={[styles.select, styles.unselected]}>
      <AppText style={styles.selectText}>Select</AppText>
    </View>
  )

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 15,
    marginBottom: 14,
    padding: 12,
    borderWidth: 2,
    borderRadius: 14,
    borderColor: Colors.white,
    backgroundColor: Colors.white,
  },
  chosen: { borderColor: Colors.green_new },
  content: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 6 },
  dietLine: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  tag: {
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: 6,
    fontFamily: FONT_STYLE.INTER_MEDIUM,
    fontSize: 11,
    color: Colors.appColor,
    backgroundColor: Colors.appColorFade,
  },
  newTag: { color: Colors.orange, backgroundColor: Colors.lightOrange },
  name: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 16 },
  description: { fontSize: 13, lineHeight: 20, color: Colors.gray_text },
  imageColumn: { paddingBottom: 16 },
  image: { borderRadius: 12, backgroundColor: Colors.light_gray },
  onImage: { position: 'absolute', right: 0, bottom: 0, left: 0, alignItems: 'center' },
  select: {
    minWidth: 100,
    height: 34,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 12,
    borderRadius: 10,
  },
  unselected: { borderWidth: 1, borderColor: Colors.appColor, backgroundColor: Colors.white },
  selectText: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 14, color: Colors.appColor },
  out: {
    paddingHorizontal: 10,
    paddingVertical: 6,
    borderRadius: 8,
    fontFamily: FONT_STYLE.INTER_MEDIUM,
    fontSize: 12,
    color: Colors.red1,
    backgroundColor: Colors.light_red3,
  },
  closed: {
    marginTop: 12,
    padding: 8,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 8,
    borderColor: Colors.red1,
    fontSize: 13,
    textAlign: 'center',
    color: Colors.red1,
    backgroundColor: '#fae3e3',
  },
})
