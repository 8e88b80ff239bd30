import { StyleSheet, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { DietMark } from '../../../Components/menu/DietMark'
import { FONT_STYLE, rupeeSymbol } from '../../../config/brand'
import { Image } from '../../../platform/Image'
import type { OrderItemDetail, OrderSubItem } from '../../../records/order'
import { isAmount, isOn, isNonZeroAmount, sameId } from '../../../records/readers'
import { fixDecimalPoints, formatRupees, isValidVal } from '../../../services/texts/commonUtils'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'
import { unitPrice } from './pastOrderView'

type PastOrderLinesProps = {
  lines: OrderItemDetail[]
  /** Set for lines that aren't ordered yet. It marks free items and shows what the server refuses. */
  isCart: boolean
}

export const PastOrderLines = ({ lines, isCart }: PastOrderLinesProps) => (
  <>
    {lines.map((line, index) => (
      <Line key={String(line.orderItemId ?? index)} line={line} isCart={isCart} />
    ))}
  </>
)

function Line({ line, isCart }: { line: OrderItemDetail; isCart: boolean }) {
  const { parentName, itemName, description, subTotal, subItems, freeItems, itemStatus } = line
  const isFromPack = isOn(line.package_item)
  const isFree = isCart && isOn(freeItems) && !sameId(itemStatus, 0)
  const { price, struck } = unitPrice(line)
  return (
    <View style={styles.line}>
      <View style={styles.row}>
        <View style={styles.mark}>
          <DietMark diet={line.vegnonvegboth} size={14} />
        </View>
        <View style={styles.fill}>
          {isValidVal(parentName) && <AppText style={styles.strong}>{parentName}</AppText>}
          {isValidVal(itemName) && <AppText style={styles.text}>{itemName}</AppText>}
          {isValidVal(description) && <AppText style={styles.small}>{description}</AppText>}
          {isFree ? (
            <Image source={Images.free_item_ic} accessibilityLabel="Free" contentFit="contain" style={styles.free} />
          ) : (
            (isFromPack || isAmount(line.sp)) && (
              <View style={styles.row}>
                {struck && <AppText style={styles.struck}>{struck}</AppText>}
                <AppText style={styles.small}>{price}</AppText>
              </View>
            )
          )}
        </View>
        {(isFromPack || isAmount(subTotal)) && (
          <AppText style={styles.strong}>{formatRupees(isFromPack ? 0 : fixDecimalPoints(subTotal))}</AppText>
        )}
      </View>
      {subItems?.map((option, index) => (
        <OptionRow key={index} option={option} isIndented={isValidVal(line.image)} />
      ))}
      {isCart && line.validation_status === 0 && isValidVal(line.validation_msg) && (
        <AppText style={styles.problem}>{`*${line.validation_msg}`}</AppText>
      )}
    </View>
  )
}

function OptionRow({ option, isIndented }: { option: OrderSubItem; isIndented: boolean }) {
  const { itemName, subTotal, parentId } = option
  const hasPrice = isNonZeroAmount(subTotal)
  const amount = fixDecimalPoints(subTotal)
  if (sameId(parentId, 0))
    return (
      <View style={[styles.row, isIndented ? styles.indented : styles.option]}>
        <AppText style={[styles.small, styles.fill]}>{itemName}</AppText>
        {hasPrice && <AppText style={styles.small}>{formatRupees(amount)}</AppText>}
      </View>
    )
  return (
    <View style={[styles.row, styles.option]}>
      <AppText style={[styles.topping, styles.fill]}>{hasPrice && itemName ? `* ${itemName}` : itemName}</AppText>
      {hasPrice && <AppText style={styles.topping}>{`${rupeeSymbol}${amount}`}</AppText>}
    </View>
  )
}

const styles = StyleSheet.create({
  line: { gap: 4 },
  row: { flexDirection: 'row', gap: 8 },
  mark: { width: 14, paddingTop: 2 },
  fill: { flex: 1 },
  strong: { fontSize: 14, lineHeight: 19, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
  text: { fontSize: 14, lineHeight: 19 },
  small: { fontSize: 12.5, lineHeight: 17, color: Colors.grey2 },
  struck: { fontSize: 12.5, lineHeight: 17, color: Colors.grey3, textDecorationLine: 'line-through' },
  topping: { fontSize: 12.5, lineHeight: 17, color: Colors.appColor },
  free: { width: 44, height: 18 },
  option: { marginLeft: 22 },
  indented: { marginLeft: 34 },
  problem: { marginLeft: 22, fontSize: 12.5, color: Colors.error_red },
})
