import { useEffect, useState } from 'react'
import { linePrice } from '../../Components/customisation/embeddedOptions'
import { clearMarks } from '../../Components/customisation/optionMarks'
import { getAppState } from '../../core/AppContext'
import type { ScreenProps } from '../../core/routes'
import { showToast } from '../../platform/toasts'
import type { CartLine } from '../../records/cart'
import type { WizardStep } from '../../records/customisation'
import type { MenuItem, ToppingOption } from '../../records/menu'
import { addWizardLine } from '../../services/cart/itemLines'
import { getWizardListV2 } from '../../services/menu/menuFeedUtils'
import { wizardSnapshots } from '../../services/menu/wizardSnapshots'
import { bogoLine, pickPizza, pizzaLines, wrongCount } from './bogoWizard'
import { missingToppings, type PizzaGroup, pressPizzaTopping, startPizzaGroups } from './wizardToppings'

type Parameters = ScreenProps<'MenuToppingsWizardBogoSheetScreen'>['route']['params']

const pizzasOf = (steps: WizardStep[], page: number): ToppingOption[] => steps[page]?.vavazTemplates ?? []

/** Holds the choices for two pizzas until they are in the cart. */
export function useBogoWizard(parameters: Parameters) {
  const [item, setItem] = useState(parameters.menuItem)
  const [steps, setSteps] = useState(parameters.toppingsData)
  const [page, setPage] = useState(0)
  const [picks, setPicks] = useState<(ToppingOption | undefined)[]>([])
  const [groups, setGroups] = useState<PizzaGroup[]>([])
  const [line, setLine] = useState<CartLine>()
  const [finished] = useState(wizardSnapshots<ToppingOption[]>)
  // A newer menu can replace this one meanwhile, but the pizzas refer to these toppings.
  const [templates] = useState(() => getAppState().toppingList)

  useState(() => clearMarks(pizzasOf(steps, 0)))
  useEffect(() => finished.clear(), [finished])

  function openStep(list: WizardStep[], next: number) {
    clearMarks(pizzasOf(list, next))
    setPage(next)
    setGroups([])
  }
  function restart(list: WizardStep[]) {
    finished.clear()
    setPicks([])
    openStep(list, 0)
  }

  function pick(shown: ToppingOption[], pizza: ToppingOption) {
    // A second press on the same pizza resets its toppings.
    setGroups(startPizzaGroups(pizza, templates, page))
    if (pizza.checked) return
    pickPizza(shown, pizza)
    setPicks(page === 0 ? [pizza] : [picks[0], pizza])
  }

  const toppings = groups.map(group => group.toppings)

  /** Stores the pizza of this step, then opens the next step or adds both pizzas to the cart. */
  function finishStep(shown: ToppingOption[]) {
    if (line) return
    const missing = picks[page]
      ? missingToppings(groups)
      : `Please select ${page === 0 ? 'first' : 'second'} pizza to continue`
    if (missing) return showToast(missing)
    finished.record(page, { bases: shown, toppings })
    if (page === 0) openStep(steps, 1)
    else addToCart(pizzaLines(finished.steps()))
  }

  function addToCart(pizzas: CartLine[]) {
    const refusal = wrongCount(pizzas)
    if (refusal) {
      restart(steps)
      return showToast(refusal)
    }
    const finishedLine = bogoLine(item, pizzas)
    setLine(finishedLine)
    const { onWizardBogoSheetAddClickCallback: onAddClick, callSuggestionsApi } = parameters
    if (onAddClick) onAddClick(finishedLine)
    else addWizardLine(item, finishedLine)
    callSuggestionsApi?.()
  }

  function switchItem(next: MenuItem) {
    const wizardSteps = next.variants?.[0]?.wizardSteps ?? next.wizardSteps
    const list = getWizardListV2(wizardSteps, templates) ?? []
    setItem(next)
    setSteps(list)
    restart(list)
  }

  /** Returns the price of everything chosen so far, as the cart will calculate it. */
  function priceSoFar() {
    const bases = picks.slice(page, page + 1).filter(pizza => pizza !== undefined)
    return linePrice(bogoLine(item, pizzaLines([...finished.steps().slice(0, page), { bases, toppings }])))
  }
  return {
    item,
    page,
    pizzas: pizzasOf(steps, page),
    picks,
    groups,
    /** Set when both pizzas are in the cart */
    line,
    priceSoFar,
    pick,
    /** Marks a topping. The list of pizzas doesn't need to render again. */
    pressTopping: (group: PizzaGroup, option: ToppingOption) => showToast(pressPizzaTopping(group, option, page)),
    finishStep,
    switchItem,
  }
}
