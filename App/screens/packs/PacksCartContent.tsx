import { StyleSheet, View } from 'react-native'
import { AppText, Heading } from '../../Components/AppText'
import { DashedLine } from '../../Components/DashedLine'
import { HtmlText } from '../../Components/HtmlText'
import { DietMark } from '../../Components/menu/DietMark'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { FONT_STYLE, rupeeSymbol } from '../../config/brand'
import { useBlockOnChange } from '../../platform/blockPresses'
import { Image } from '../../platform/Image'
import type { PackCartLine, PacksCartReply } from '../../records/pack'
import { isAmount, isOn, type Loose, wholeNumber } from '../../records/readers'
import { isValidNumber, isValidVal } from '../../services/texts/commonUtils'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'

type PacksCartContentProps = {
  cart: PacksCartReply
  lines: PackCartLine[]
  /** Undefined while nothing can be deleted */
  onDelete?: (line: PackCartLine) => void
}

/** Shows the packs with their savings and the bill. */
export function PacksCartContent({ cart: { orderSummary: bill }, lines, onDelete }: PacksCartContentProps) {
  useBlockOnChange(lines.length)
  return (
    <>
      {isValidNumber(bill?.saving) && <SavingsBanner saving={bill?.saving} />}
      <Heading style={styles.heading}>Items Added</Heading>
      <View style={styles.card}>
        {lines.map((line, index) => (
          <View key={String(line.mapId ?? index)} style={index > 0 && styles.ruled}>
            <PackLine line={line} onDelete={onDelete} />
          </View>
        ))}
      </View>
      {bill && (
        <>
          <Heading style={styles.heading}>Bill Details</Heading>
          <View style={[styles.card, styles.bill]}>
            <BillLine label="Subtotal" amount={bill.SubTotal} />
            {isValidNumber(bill.taxes) && <BillLine label="GST" amount={bill.taxes} />}
            <DashedLine />
            <BillLine label="Grand Total" amount={bill.total} isTotal />
          </View>
        </>
      )}
      {isValidVal(bill?.termsCondition) && (
        <View style={styles.notes}>
          <AppText style={styles.notesTitle}>Notes:</AppText>
          <HtmlText html={bill!.termsCondition!} style={styles.notesText} />
        </View>
      )}
    </>
  )
}

const SavingsBanner = ({ saving }: { saving: Loose }) => (
  <View style={styles.savings}>
    <Image source={Images.rupee_coin_ic} contentFit="contain" style={styles.coin} />
    <AppText style={styles.savingsText}>
      {'Yay! '}
      <AppText style={styles.bold}>{`${saving}%`}</AppText>
      {' saved with package!'}
    </AppText>
  </View>
)

/** Returns a text such as "5 Products - 30 Days". */
function packSizeText({ quantity, validDays }: PackCartLine): string {
  const counted = (count: Loose, thing: string) => `${count} ${thing}${wholeNumber(count) > 1 ? 's' : ''}`
  if (!isValidNumber(quantity)) return ''
  return counted(quantity, 'Product') + (isValidNumber(validDays) ? ` - ${counted(validDays, 'Day')}` : '')
}

function PackLine({ line, onDelete }: { line: PackCartLine } & Pick<PacksCartContentProps, 'onDelete'>) {
  const { debounce } = useDebounce()
  return (
    <View style={styles.line}>
      <DietMark diet={line.vegNonVeg} />
      <View style={styles.texts}>
        {isValidVal(line.title) && <AppText style={styles.title}>{line.title}</AppText>}
        {packSizeText(line) !== '' && <AppText style={styles.small}>{packSizeText(line)}</AppText>}
        {isValidVal(line.isStock) && !isOn(line.isStock) && (
          <AppText style={styles.soldOut}>This item went out of stock</AppText>
        )}
      </View>
      {isAmount(line.total) && <AppText style={styles.price}>{`${rupeeSymbol}${line.total}`}</AppText>}
      {onDelete && (
        <PressableOpacity
          accessibilityLabel={`Delete ${line.title ?? ''}`}
          hitSlop={10}
          onPress={() => debounce(() => onDelete(line))}
        >
          <Image source={Images.ic_delete} contentFit="contain" style={styles.trash} />
        </PressableOpacity>
      )}
    </View>
  )
}

const BillLine = ({ label, amount, isTotal }: { label: string; amount: Loose; isTotal?: boolean }) =>
  isAmount(amount) && (
    <View style={styles.billLine}>
      <AppText style={isTotal ? styles.total : styles.billText}>{label}</AppText>
      <AppText style={isTotal ? styles.total : styles.billText}>{`${rupeeSymbol}${amount}`}</AppText>
    </View>
  )

const styles = StyleSheet.create({
  heading: { marginTop: 6, marginBottom: 8, marginLeft: 4, fontSize: 16, fontFamily: FONT_STYLE.INTER_BOLD },
  card: { marginBottom: 14, paddingHorizontal: 14, borderRadius: 16, backgroundColor: Colors.white },
  ruled: { borderTopWidth: 1, borderTopColor: Colors.separator_color },
  savings: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    marginBottom: 12,
    padding: 11,
    borderRadius: 14,
    backgroundColor: Colors.cashback_bg,
  },
  coin: { width: 24, height: 24 },
  savingsText: { flexShrink: 1, fontSize: 14, color: Colors.green_new },
  bold: { fontFamily: FONT_STYLE.INTER_BOLD },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 15 },
  texts: { flex: 1, minWidth: 0, gap: 4 },
  title: { fontSize: 14, lineHeight: 19, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
  small: { fontSize: 12, color: Colors.grey2 },
  soldOut: { fontSize: 12, color: Colors.red1 },
  price: { fontSize: 15, fontFamily: FONT_STYLE.INTER_BOLD },
  trash: { width: 20, height: 20 },
  bill: { gap: 11, paddingVertical: 15 },
  billLine: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  billText: { fontSize: 14 },
  total: { fontSize: 16, fontFamily: FONT_STYLE.INTER_BOLD },
  notes: { gap: 6, marginHorizontal: 4 },
  notesTitle: { fontSize: 14, fontFamily: FONT_STYLE.INTER_BOLD },
  notesText: { fontSize: 13, color: Colors.black },
})
