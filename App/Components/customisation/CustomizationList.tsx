import { LinearGradient } from 'expo-linear-gradient'
import { useEffect, useState } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { FONT_STYLE, MAX_ITEM_QUANTITY } from '../../config/brand'
import { useAppState } from '../../core/AppContext'
import { useBlockOnChange } from '../../platform/blockPresses'
import { showToast } from '../../platform/toasts'
import type { CartLine } from '../../records/cart'
import type { MenuItem } from '../../records/menu'
import { appendLines } from '../../services/cart/cartLines'
import { removeOneLine } from '../../services/cart/removeOneLine'
import { BOTTOM_SHEET_STATE_CHANGE } from '../../services/menu/itemEvents'
import { fullItemName } from '../../services/menu/menuFeedUtils'
import { fixDecimalPoints, formatRupees } from '../../services/texts/commonUtils'
import { Colors } from '../../theme/Colors'
import { AppText, Heading } from '../AppText'
import { CtaButton } from '../buttons/CtaButton'
import { gradientColors, onBrandColor } from '../buttons/ctaLook'
import { Icon, type IconName } from '../Icon'
import { DietMark } from '../menu/DietMark'
import { PressableOpacity } from '../PressableOpacity'
import { BottomSheetWrapper } from '../sheets/BottomSheetWrapper'
import { choiceText, groupUnits, type UnitGroup, copyUnit } from './customisationGroups'
import type { CustomizationsSheetProps } from './sheets.types'

type CustomizationListProps = CustomizationsSheetProps & { unitPrice: (line: CartLine) => number }

/** Lists the units of an item in the cart, one row for each combination of options. */
export function CustomizationList(props: CustomizationListProps) {
  const { showSheet, menuItemData: item, onItemClick, onClose, hideSuggestions, onCartChange, unitPrice } = props
  const lines = useAppState(state => state.addedMenuItems)
  const [displayOrder] = useState(() => new Set<string>())
  const units = groupUnits(lines, item.id, displayOrder)
  const isEmpty = units.length === 0
  useBlockOnChange(units.length)

  useEffect(() => BOTTOM_SHEET_STATE_CHANGE.send(Boolean(showSheet)), [showSheet])
  useEffect(() => () => BOTTOM_SHEET_STATE_CHANGE.send(false), [])
  function close() {
    BOTTOM_SHEET_STATE_CHANGE.send(false)
    onClose?.()
  }
  useEffect(() => {
    if (!isEmpty) return
    hideSuggestions?.()
    close()
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the last unit has been removed
  }, [isEmpty])

  function addOne({ line, quantity }: UnitGroup) {
    if (quantity >= MAX_ITEM_QUANTITY) return showToast(`Max quantity limit is ${MAX_ITEM_QUANTITY}`)
    appendLines(copyUnit(line))
    onCartChange?.()
  }
  async function removeOne({ choices }: UnitGroup) {
    if (await removeOneLine(item.id, choices)) onCartChange?.()
  }

  return (
    <BottomSheetWrapper showSheet={showSheet} isItemWidget onClose={close}>
      <View style={styles.panel}>
        <Heading style={styles.title}>Your Customizations</Heading>
        <FlatList
          data={units}
          keyExtractor={({ choices }) => choices}
          ItemSeparatorComponent={Separator}
          renderItem={({ item: unit }) => (
            <UnitRow
              unit={unit}
              item={item}
              price={unitPrice(unit.line)}
              onPlus={() => addOne(unit)}
              onMinus={() => void removeOne(unit)}
            />
          )}
        />
        <View style={styles.bar}>
          <CtaButton text="Add New Customization" onPress={onItemClick} />
        </View>
      </View>
    </BottomSheetWrapper>
  )
}

const Separator = () => <View style={styles.separator} />

type UnitRowProps = { unit: UnitGroup; item: MenuItem; price: number; onPlus: () => void; onMinus: () => void }

function UnitRow({ unit: { line, quantity }, item, price, onPlus, onMinus }: UnitRowProps) {
  const templates = useAppState(state => state.toppingList)
  const itemName = useAppState(state => fullItemName(item, state.menuFeedResponse))
  return (
    <View style={styles.row}>
      <DietMark diet={item.vegNonvegBoth} size={18} />
      <View style={styles.texts}>
        <AppText style={styles.name}>{itemName}</AppText>
        <AppText style={styles.price}>{`${formatRupees(fixDecimalPoints(price))} x ${quantity}`}</AppText>
        <AppText style={styles.choices}>{choiceText(line, item, templates)}</AppText>
      </View>
      <View style={styles.right}>
        <LinearGradient colors={gradientColors} style={styles.stepper}>
          <StepButton icon="minus" label="Remove one" onPress={onMinus} />
          <AppText style={styles.quantity}>{quantity}</AppText>
          <StepButton icon="plus" label="Add one" onPress={onPlus} />
        </LinearGradient>
        <AppText style={styles.amount}>{formatRupees(fixDecimalPoints(quantity * price))}</AppText>
      </View>
    </View>
  )
}

const StepButton = ({ icon, label, onPress }: { icon: IconName; label: string; onPress: () => void }) => (
  <PressableOpacity accessibilityLabel={label} hitSlop={6} onPress={onPress} style={styles.step}>
    <Icon name={icon} size={18} color={onBrandColor} />
  </PressableOpacity>
)

const styles = StyleSheet.create({
  panel: { maxHeight: 500, borderTopLeftRadius: 20, borderTopRightRadius: 20, backgroundColor: Colors.white },
  title: {
    padding: 15,
    borderBottomWidth: 1,
    borderBottomColor: Colors.separator_color,
    fontFamily: FONT_STYLE.INTER_BOLD,
    fontSize: 16,
  },
  separator: { height: 1, marginHorizontal: 15, backgroundColor: Colors.separator_color },
  row: { flexDirection: 'row', gap: 10, padding: 15 },
  texts: { flex: 1, gap: 4 },
  name: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 15 },
  price: { fontFamily: FONT_STYLE.INTER_MEDIUM, fontSize: 14 },
  choices: { fontSize: 13, lineHeight: 18, color: Colors.gray_text },
  right: { alignItems: 'center', gap: 6 },
  stepper: { flexDirection: 'row', alignItems: 'center', borderRadius: 10 },
  step: { width: 38, height: 38, alignItems: 'center', justifyContent: 'center' },
  quantity: {
    minWidth: 22,
    fontFamily: FONT_STYLE.INTER_BOLD,
    fontSize: 15,
    textAlign: 'center',
    color: onBrandColor,
  },
  amount: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 14 },
  bar: { padding: 15, borderTopWidth: 1, borderTopColor: Colors.separator_color },
})
