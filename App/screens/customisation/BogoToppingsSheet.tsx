import { useReducer } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { PriceBar } from '../../Components/customisation/PriceBar'
import { SheetItemHeader } from '../../Components/customisation/SheetItemHeader'
import { maxSheetHeight, sheetStyles } from '../../Components/customisation/sheetStyles'
import { WizardToppings } from '../../Components/customisation/WizardToppings'
import { BottomSheetWrapper } from '../../Components/sheets/BottomSheetWrapper'
import type { ToppingOption } from '../../records/menu'
import type { PizzaGroup } from './wizardToppings'

type BogoToppingsSheetProps = {
  showSheet: boolean
  toppingsData: PizzaGroup[]
  /** The pizza of these toppings */
  menuItem: ToppingOption
  /** Called after each press */
  price: () => number
  onCheckboxSelected: (group: PizzaGroup, option: ToppingOption) => void
  onToppingsAddedPress: () => void
  onClose: () => void
}

export function BogoToppingsSheet(props: BogoToppingsSheetProps) {
  const { height } = useWindowDimensions()
  const [, rerender] = useReducer(count => count + 1, 0)
  function press(group: PizzaGroup, option: ToppingOption) {
    props.onCheckboxSelected(group, option)
    rerender()
  }
  return (
    <BottomSheetWrapper showSheet={props.showSheet} isItemWidget onClose={props.onClose}>
      <ScrollView stickyHeaderIndices={[0]} style={[sheetStyles.toppingContainer, maxSheetHeight(height)]}>
        <SheetItemHeader menuItem={props.menuItem} />
        <View style={sheetStyles.wizardToppings}>
          {props.toppingsData.map((group, index) => (
            <WizardToppings key={index} group={group} onPress={option => press(group, option)} />
          ))}
        </View>
        <View style={styles.end} />
      </ScrollView>
      <View style={styles.bar}>
        <PriceBar text="Continue" price={props.price()} onPress={props.onToppingsAddedPress} />
      </View>
    </BottomSheetWrapper>
  )
}

const styles = StyleSheet.create({
  // Keeps the last row above the bar.
  end: { height: 100 },
  bar: { position: 'absolute', right: 0, bottom: 0, left: 0 },
})
