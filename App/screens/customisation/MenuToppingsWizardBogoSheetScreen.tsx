import { memo, useEffect, useRef, useState } from 'react'
import { Animated, FlatList, StyleSheet, View } from 'react-native'
import { flattenOptions } from '../../Components/customisation/optionMarks'
import { ToppingOptionRow } from '../../Components/customisation/ToppingOptionRow'
import { AboveKeyboard } from '../../Components/inputs/AboveKeyboard'
import { EmptyFeedView } from '../../Components/states/EmptyFeedView'
import { useSlidingHeader } from '../../Components/toolbar/useSlidingHeader'
import { useAppState } from '../../core/AppContext'
import type { ScreenProps } from '../../core/routes'
import type { MenuItem, ToppingOption } from '../../records/menu'
import { isOn } from '../../records/readers'
import { Colors } from '../../theme/Colors'
import { BogoHeader } from './BogoHeader'
import { BogoStepPanel } from './BogoStepPanel'
import { BogoToppingsSheet } from './BogoToppingsSheet'
import { findPizzas, stepText } from './bogoWizard'
import { useBogoWizard } from './useBogoWizard'
import { type PizzaSearch, usePizzaSearch } from './usePizzaSearch'

/** Lets the customer choose two pizzas with toppings, and charges only the dearer one. */
export function MenuToppingsWizardBogoSheetScreen({ route }: ScreenProps<'MenuToppingsWizardBogoSheetScreen'>) {
  const wizard = useBogoWizard(route.params)
  const { page, picks, groups, line } = wizard
  const search = usePizzaSearch()
  const shown = findPizzas(wizard.pizzas, search.text, search.diet)
  const [choosesToppings, setChoosesToppings] = useState(false)
  const list = useRef<FlatList<ToppingOption>>(null)
  const slidingHeader = useSlidingHeader()
  const isClosed = useAppState(({ currentStoreData: outlet }) => Boolean(outlet && isOn(outlet.outlet_closed)))
  const [section] = route.params.sectionData
  const picked = picks[page]

  // The callback never changes, so a press renders only two cards again.
  const newestPick = useRef<(pizza: ToppingOption) => void>(null)
  newestPick.current = pizza => wizard.pick(shown, pizza)
  const [pickPizza] = useState(() => (pizza: ToppingOption) => newestPick.current?.(pizza))

  const scrollUp = () => setTimeout(() => list.current?.scrollToOffset({ offset: 0 }), 100)
  useEffect(() => {
    if (page === 0) return
    const timer = scrollUp()
    return () => clearTimeout(timer)
  }, [page])
  useEffect(() => {
    // The list and its back button are covered now, so the small header must be visible.
    if (line) slidingHeader.onScrolledTo(Infinity)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when both pizzas are chosen
  }, [line])

  /** The search field is in the main header, so the list scrolls up to it. */
  const searchFromBelow: PizzaSearch = {
    ...search,
    open() {
      search.open()
      scrollUp()
    },
    toggleDiet(diet) {
      search.toggleDiet(diet)
      scrollUp()
    },
  }
  function switchItem(item: MenuItem) {
    search.reset()
    wizard.switchItem(item)
  }
  function continueFromToppings() {
    wizard.finishStep(shown)
    setChoosesToppings(false)
    search.reset()
  }

  return (
    <View style={styles.screen}>
      <AboveKeyboard style={styles.list}>
        <FlatList
          ref={list}
          data={flattenOptions(shown)}
          keyExtractor={pizza => String(pizza.id)}
          initialNumToRender={8}
          windowSize={7}
          keyboardShouldPersistTaps="handled"
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => slidingHeader.onScrolledTo(nativeEvent.contentOffset.y)}
          ListHeaderComponent={
            <View style={styles.header}>
              <BogoHeader section={section} search={search} item={wizard.item} onItemSelected={switchItem} />
            </View>
          }
          ListEmptyComponent={<EmptyFeedView show message="No Items Found!" />}
          renderItem={({ item: pizza }) => (
            <PizzaRow pizza={pizza} isPicked={pizza === picked} isDone={Boolean(line)} onPick={pickPizza} />
          )}
        />
        {line && <View style={styles.cover} />}
        {slidingHeader.isShown && (
          <Animated.View style={[styles.sliding, { transform: [{ translateY: slidingHeader.offset }] }]}>
            <BogoHeader section={section} search={searchFromBelow} isDone={Boolean(line)} />
          </Animated.View>
        )}
      </AboveKeyboard>
      {!isClosed && (
        <BogoStepPanel
          page={page}
          picks={picks}
          line={line}
          ctaText={stepText(page, Boolean(picked), groups.length > 0)}
          onCtaPress={() => (picked && groups.length > 0 ? setChoosesToppings(true) : wizard.finishStep(shown))}
        />
      )}
      {picked && (
        <BogoToppingsSheet
          showSheet={choosesToppings}
          toppingsData={groups}
          menuItem={picked}
          price={wizard.priceSoFar}
          onCheckboxSelected={wizard.pressTopping}
          onToppingsAddedPress={continueFromToppings}
          onClose={() => setChoosesToppings(false)}
        />
      )}
    </View>
  )
}

type PizzaRowProps = {
  pizza: ToppingOption
  isPicked: boolean
  isDone: boolean
  onPick: (pizza: ToppingOption) => void
}

const PizzaRow = memo(({ pizza, isPicked, isDone, onPick }: PizzaRowProps) => (
  <ToppingOptionRow
    item={pizza}
    isBogoVavazView
    isRadio
    showStrikePrice
    bothItemsAdded={isDone}
    selectedRadioTopping={isPicked ? pizza : undefined}
    onRadioSelected={onPick}
  />
))

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.homeBg },
  list: { flex: 1, overflow: 'hidden' },
  header: { marginBottom: 14 },
  cover: { ...StyleSheet.absoluteFill, backgroundColor: Colors.translucentWhite },
  sliding: { position: 'absolute', top: 0, right: 0, left: 0 },
})
