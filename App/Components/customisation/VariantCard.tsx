import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { Image } from '../../platform/Image'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { AppText } from '../AppText'
import { PressableOpacity } from '../PressableOpacity'
import { OptionPrice } from './OptionPrice'
import type { OptionLookProps } from './sheets.types'

/** Shows a variant on a card, two of which fit in a row. */
export function VariantCard({
  item,
  showStrikePrice,
  embeddedView,
  isChosen,
  isDisabled: isDead,
  press,
}: OptionLookProps) {
  const { width } = useWindowDimensions()
  const color = isDead ? Colors.text_color_grey : undefined
  return (
    <PressableOpacity
      role="radio"
      aria-checked={isChosen}
      aria-disabled={isDead}
      disablePressedOpacity={isDead}
      onPress={press}
      style={{ width: width / 2 - (embeddedView ? 20 : 15) }}
    >
      {isDead && <AppText style={styles.outOfStock}>Out of Stock</AppText>}
      <View style={[styles.card, isChosen && styles.chosen, isDead && styles.out]}>
        <View style={styles.texts}>
          <AppText style={[styles.name, { color }]}>{item.itemName}</AppText>
          <OptionPrice item={item} showStrikePrice={showStrikePrice} taxNoteSize={11} color={color} />
        </View>
        <Image
          source={isChosen ? Images.radio_button_selected_ic : Images.radio_button_unselected_ic}
          style={styles.mark}
        />
        {item.variant_icon && <Image source={item.variant_icon} contentFit="contain" style={styles.icon} />}
      </View>
    </PressableOpacity>
  )
}

const styles = StyleSheet.create({
  outOfStock: {
    paddingVertical: 4,
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    fontFamily: FONT_STYLE.INTER_MEDIUM,
    fontSize: 12,
    textAlign: 'center',
    color: Colors.red1,
    backgroundColor: Colors.light_red3,
  },
  card: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 64,
    padding: 12,
    borderWidth: 2,
    borderRadius: 10,
    borderColor: Colors.separator_color,
    backgroundColor: Colors.white,
  },
  chosen: { borderColor: Colors.appColor },
  out: { borderColor: Colors.transparent, borderTopLeftRadius: 0, borderTopRightRadius: 0 },
  texts: { flex: 1, gap: 4 },
  name: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 14 },
  mark: { width: 22, height: 22 },
  icon: { width: 40, height: 40 },
})
