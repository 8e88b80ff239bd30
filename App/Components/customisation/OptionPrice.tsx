import { StyleSheet, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { useAppState } from '../../core/AppContext'
import { decimal, isOn } from '../../records/readers'
import { formatRupees } from '../../services/texts/commonUtils'
import { Colors } from '../../theme/Colors'
import { AppText } from '../AppText'
import type { AnyOption } from './sheets.types'

type OptionPriceProps = {
  item: AnyOption
  showStrikePrice?: boolean
  /** Adds "(Inc. of taxes)" in this font size, if the prices include taxes */
  taxNoteSize?: number
  color?: string
  /** The colour of a price beside a struck one */
  reducedColor?: string
}

/** Shows the price as the server writes it, or nothing if there is none. */
export function OptionPrice(props: OptionPriceProps) {
  const { item, showStrikePrice, taxNoteSize, color = Colors.black_text, reducedColor = color } = props
  const includesTaxes = useAppState(({ currentStoreData: outlet }) => Boolean(outlet && isOn(outlet.aiFlag)))
  const isReduced = showStrikePrice && decimal(item.mrp) > decimal(item.sp)
  const hasPrice = item.sp != null && item.sp !== ''
  return (
    <View style={styles.row}>
      {isReduced && <AppText style={styles.struck}>{formatRupees(item.mrp)}</AppText>}
      {hasPrice && (
        <AppText style={[styles.price, { color }, isReduced && [styles.reduced, { color: reducedColor }]]}>
          {formatRupees(item.sp)}
        </AppText>
      )}
      {showStrikePrice && taxNoteSize && includesTaxes && (
        <AppText style={[styles.taxes, { fontSize: taxNoteSize }]}>(Inc. of taxes)</AppText>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6 },
  struck: { fontSize: 13, color: Colors.text_color_grey, textDecorationLine: 'line-through' },
  price: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 14 },
  reduced: { fontFamily: FONT_STYLE.INTER_BOLD },
  taxes: { color: Colors.text_color_grey },
})
