import { StyleSheet, View } from 'react-native'
import { FONT_STYLE, rupeeSymbol } from '../../config/brand'
import { blockPresses } from '../../platform/blockPresses'
import { showToast } from '../../platform/toasts'
import type { PackOption, PackRecord } from '../../records/pack'
import { isOn, type Loose, wholeNumber } from '../../records/readers'
import { addPackToCart } from '../../services/packs/packsCart'
import { isValidNumber, isValidVal } from '../../services/texts/commonUtils'
import { useBusy } from '../../services/timing/useBusy'
import { Colors } from '../../theme/Colors'
import { AppText } from '../AppText'
import { CtaButton } from '../buttons/CtaButton'
import { Icon } from '../Icon'
import { PressableOpacity } from '../PressableOpacity'

type PackOptionCardProps = {
  data: PackOption
  parentItem: PackRecord
  lockerId?: Loose
  bestValue: boolean
  isSelected: boolean
  onItemClick: () => void
  /** Closes the sheet once the pack is in the packs cart. */
  handleOnClose: () => void
}

/** Shows one option of a pack. The selected one can be bought. */
export function PackOptionCard(props: PackOptionCardProps) {
  const { data: option, parentItem, lockerId, bestValue, isSelected, onItemClick, handleOnClose } = props
  const isInStock = isOn(option.isStock)
  const { isBusy, runIfIdle } = useBusy()

  function select() {
    // The card grows, and "Add to Cart" gets under the finger.
    blockPresses()
    onItemClick()
  }
  function add() {
    if (!isInStock) return showToast('Out of Stock')
    void runIfIdle(async () => {
      const isAdded = await addPackToCart(parentItem, option, lockerId)
      if (isAdded) handleOnClose()
    })
  }
  return (
    <View style={[styles.card, isSelected && styles.selected]}>
      <PressableOpacity role="radio" aria-checked={isSelected} onPress={select}>
        {bestValue && (
          <View style={styles.band}>
            <Icon name="star" size={12} color={Colors.white} />
            <AppText style={styles.bandText}>{' Best Value'}</AppText>
          </View>
        )}
        <View style={styles.row}>
          <Size option={option} />
          <Price option={option} />
        </View>
      </PressableOpacity>
      {isSelected && (
        <View style={styles.button}>
          <CtaButton
            text={isInStock ? 'Add to Cart' : 'Out of Stock'}
            type={isInStock ? undefined : 'disable'}
            showProgress={isBusy}
            onClick={add}
          />
        </View>
      )}
    </View>
  )
}

type PartProps = { option: PackOption }

const Size = ({ option: { quantity, save, validDays } }: PartProps) => (
  <View style={styles.size}>
    <View style={styles.line}>
      {isValidNumber(quantity) && (
        <AppText style={styles.quantity}>{`${quantity} ${wholeNumber(quantity) > 1 ? 'Products' : 'Product'}`}</AppText>
      )}
      {isValidNumber(save) && <AppText style={styles.save}>{`Save ${save}%`}</AppText>}
    </View>
    {isValidVal(validDays) && (
      <View style={styles.line}>
        <Icon name="clock" size={14} color={Colors.grey2} />
        <AppText style={styles.small}>{`${validDays} Days Validity`}</AppText>
      </View>
    )}
  </View>
)

const Price = ({ option: { total, mrp, sp } }: PartProps) => (
  <View style={styles.price}>
    {isValidNumber(total) && <AppText style={styles.total}>{`${rupeeSymbol}${total}`}</AppText>}
    {(isValidNumber(mrp) || isValidNumber(sp)) && (
      <AppText style={styles.small}>
        {isValidNumber(mrp) && <AppText style={styles.struck}>{`${rupeeSymbol}${mrp}`}</AppText>}
        {isValidNumber(sp) && `  ${rupeeSymbol}${sp}`}
        /item
      </AppText>
    )}
  </View>
)

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 15,
    marginBottom: 10,
    borderWidth: 1,
    borderColor: Colors.white,
    borderRadius: 14,
    overflow: 'hidden',
    backgroundColor: Colors.white,
  },
  selected: { borderColor: Colors.barFilled },
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: 4,
    backgroundColor: Colors.barFilled,
  },
  bandText: {
    fontSize: 11,
    letterSpacing: 2,
    textTransform: 'uppercase',
    fontFamily: FONT_STYLE.INTER_BOLD,
    color: Colors.white,
  },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12, padding: 14 },
  size: { flexShrink: 1, gap: 7 },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  quantity: { fontSize: 15, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
  save: {
    paddingHorizontal: 7,
    paddingVertical: 2,
    borderRadius: 6,
    overflow: 'hidden',
    fontSize: 11,
    fontFamily: FONT_STYLE.INTER_SEMIBOLD,
    color: Colors.green_new,
    backgroundColor: Colors.light_green3,
  },
  small: { fontSize: 12, color: Colors.grey2 },
  price: { alignItems: 'flex-end', gap: 5 },
  total: { fontSize: 17, fontFamily: FONT_STYLE.INTER_BOLD },
  struck: { textDecorationLine: 'line-through' },
  button: { paddingHorizontal: 14, paddingBottom: 14 },
})
