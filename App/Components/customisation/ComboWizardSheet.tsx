import { useEffect, useReducer, useRef, useState } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { showToast } from '../../platform/toasts'
import type { WizardStep } from '../../records/customisation'
import type { MenuItem, ToppingOption } from '../../records/menu'
import { getHelperText } from '../../services/menu/menuFeedUtils'
import { wizardSnapshots } from '../../services/menu/wizardSnapshots'
import { Colors } from '../../theme/Colors'
import { AppText, Heading } from '../AppText'
import { BottomSheetWrapper } from '../sheets/BottomSheetWrapper'
import { PriceBar } from './PriceBar'
import { canBuildCombo, type ComboChoice, comboLine, missingInStep, pressBase, startStep } from './comboWizard'
import { linePrice } from './embeddedOptions'
import { isOneOfOne, limitsOf } from './limits'
import { flattenOptions } from './optionMarks'
import type { ComboWizardSheetProps } from './sheets.types'
import { maxSheetHeight, sheetStyles } from './sheetStyles'
import { pressTopping, type StepGroup } from './stepToppings'
import { ToppingOptionRow } from './ToppingOptionRow'
import { WizardToppings } from './WizardToppings'

/** Lets the customer choose a combo's items step by step. To change an earlier step, the customer starts again. */
export function ComboWizardSheet(props: ComboWizardSheetProps) {
  const { toppingsData: steps, onClose } = props
  const canBuild = canBuildCombo(steps)
  useEffect(() => {
    if (canBuild) return
    showToast('Something went wrong')
    onClose?.()
    // eslint-disable-next-line react-hooks/exhaustive-deps -- checks the steps once, when the sheet opens
  }, [])
  return canBuild ? <Wizard {...props} /> : null
}

function Wizard({ toppingsData: steps, menuItem, showSheet, onClose, onAddClick }: ComboWizardSheetProps) {
  const { height } = useWindowDimensions()
  const list = useRef<ScrollView>(null)
  const [finished] = useState(wizardSnapshots<StepGroup>)
  const [page, setPage] = useState(0)
  const [choice, setChoice] = useState<ComboChoice>(() => startStep(steps[0]!, 0))
  const [, rerender] = useReducer(count => count + 1, 0)
  const step = steps[page]!
  const isLast = page === steps.length - 1

  useEffect(() => finished.clear(), [finished])
  useEffect(() => {
    if (page === 0) return
    const timer = setTimeout(() => list.current?.scrollTo({ y: 0, animated: true }), 100)
    return () => clearTimeout(timer)
  }, [page])

  function chooseBase(base: ToppingOption) {
    showToast(pressBase(step, choice, base, page))
    rerender()
  }
  function chooseTopping(group: StepGroup, option: ToppingOption) {
    showToast(pressTopping(group, option, page))
    rerender()
  }
  function goOn() {
    const missing = missingInStep(step, choice)
    if (missing) return showToast(missing)
    finished.record(page, choice)
    if (!isLast) {
      setChoice(startStep(steps[page + 1]!, page + 1))
      return setPage(page + 1)
    }
    onClose?.()
    onAddClick?.(comboLine(menuItem, finished.steps()))
  }
  const price = linePrice(comboLine(menuItem, [...finished.steps().slice(0, page), choice]))

  return (
    <BottomSheetWrapper showSheet={showSheet} isItemWidget onClose={onClose}>
      <WizardHeader menuItem={menuItem} step={step} progress={`Step ${page + 1} of ${steps.length}`} />
      <ScrollView ref={list} style={[sheetStyles.wizardToppingContainer, maxSheetHeight(height)]}>
        <Bases step={step} choice={choice} onPress={chooseBase} />
        {choice.toppings.map((group, index) => (
          <WizardToppings key={index} group={group} isCombo onPress={option => chooseTopping(group, option)} />
        ))}
        <View style={styles.end} />
      </ScrollView>
      <View style={styles.bar}>
        <PriceBar text={isLast ? 'Finish' : 'Next'} price={price} onPress={goOn} />
      </View>
    </BottomSheetWrapper>
  )
}

type WizardHeadProps = { menuItem: MenuItem; step: WizardStep; progress: string }

const WizardHeader = ({ menuItem, step, progress }: WizardHeadProps) => (
  <View style={styles.header}>
    <View style={styles.titleRow}>
      <Heading style={styles.title}>{menuItem.itemName}</Heading>
      <AppText style={styles.progress}>{progress}</AppText>
    </View>
    <AppText style={styles.stepName}>{step.headerName}</AppText>
    <AppText style={styles.hint}>{getHelperText(limitsOf(step).min, limitsOf(step).max)}</AppText>
  </View>
)

type BasesProps = { step: WizardStep; choice: ComboChoice; onPress: (base: ToppingOption) => void }

function Bases({ step, choice, onPress }: BasesProps) {
  return flattenOptions(choice.bases).map(base => {
    const isRadio = isOneOfOne(limitsOf(step)) && choice.bases.includes(base)
    return (
      <ToppingOptionRow
        key={String(base.id)}
        item={base}
        isRadio={isRadio}
        isCombo={isRadio}
        selectedRadioTopping={choice.selected}
        showStrikePrice={!isRadio}
        onRadioSelected={onPress}
      />
    )
  })
}

const styles = StyleSheet.create({
  header: {
    paddingHorizontal: 15,
    paddingTop: 18,
    paddingBottom: 10,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    borderBottomWidth: 1,
    borderBottomColor: Colors.separator_color,
    backgroundColor: Colors.white,
  },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  title: { flex: 1, fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 22 },
  progress: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 14, color: Colors.appColor },
  stepName: { marginTop: 8, fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 16 },
  hint: { marginTop: 2, minHeight: 18, fontSize: 13, color: Colors.gray_text },
  // Keeps the last row above the bar.
  end: { height: 100 },
  bar: { position: 'absolute', right: 0, bottom: 0, left: 0 },
})
