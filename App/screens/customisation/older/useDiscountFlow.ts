import { useRef, useState } from 'react'
import { available, choosable } from '../../../Components/customisation/optionMarks'
import {
  chosenOptions,
  missingChoices,
  pressOption,
  startGroups,
} from '../../../Components/customisation/toppingGroupChoices'
import { getAppState } from '../../../core/AppContext'
import { NavigationService } from '../../../core/NavigationService'
import type { Routes } from '../../../core/routes'
import { showToast, showToasts } from '../../../platform/toasts'
import type { CartLine } from '../../../records/cart'
import type { ToppingGroup } from '../../../records/customisation'
import type { MenuItem, ToppingOption } from '../../../records/menu'
import { getDiscountFlowVavazItems } from '../../../services/menu/menuFeedUtils'
import { saveBogoToppingsData } from '../../../services/storage/storageHelpers'

const SOLD_OUT = 'Sorry, this item is Out of Stock'

/** What is chosen in a step: a dish, and the toppings on it */
type Choice = { dish: ToppingOption; groups: ToppingGroup[] }

/** The toppings are copied: both steps can offer the same ones, and each keeps its own marks. */
function startChoice(dish: ToppingOption): Choice {
  const { menuFeedResponse, toppingList } = getAppState()
  const found = getDiscountFlowVavazItems(dish.id, menuFeedResponse, toppingList)
  const groups: ToppingGroup[] = Array.isArray(found) ? JSON.parse(JSON.stringify(found)) : []
  startGroups(groups)
  return { dish, groups }
}

/** The platform knows the prices of an offer, so the line carries none. */
const part = (itemId: CartLine['itemId'], subItems?: CartLine[]): CartLine => ({
  itemId,
  qty: '1',
  parentItemId: '0',
  ...(subItems && { subItems }),
})
const discountLine = (item: MenuItem, choices: Choice[]): CartLine =>
  part(
    item.id,
    choices.map(({ dish, groups }) =>
      part(
        dish.id,
        chosenOptions(groups).map(({ id }) => part(id)),
      ),
    ),
  )

/** The two dishes of a discount offer, one after the other. */
export function useDiscountFlow(parameters: Routes['MenuToppingsWizardDiscountFlowSheetScreen']) {
  const { toppingsData = [], menuItem, onWizardBogoSheetAddClickCallback } = parameters ?? {}
  const optionsOf = (step: number) => toppingsData[step]?.vavazTemplates ?? []
  const firstOf = (step: number) => available(optionsOf(step)).slice(0, 1)
  const [page, setPage] = useState(0)
  const [choices, setChoices] = useState(() => firstOf(0).map(startChoice))
  const isHandedOver = useRef(false)
  const current = choices[page]

  const keep = (choice: Choice) => setChoices(present => present.map((other, step) => (step === page ? choice : other)))
  function pick(dish: ToppingOption) {
    if (dish !== current?.dish) keep(startChoice(dish))
  }
  function pressTopping(group: ToppingGroup, option: ToppingOption) {
    if (!current) return
    showToast(pressOption(current.groups, group, option))
    keep({ ...current })
  }

  function goOn() {
    if (isHandedOver.current) return
    if (!current) return showToast(SOLD_OUT)
    const missing = missingChoices(current.groups)
    if (missing.length > 0) return showToasts(missing)
    void saveBogoToppingsData(choices.map(({ groups }) => groups))
    if (page === 0) {
      const [first] = firstOf(1)
      if (!first) return showToast(optionsOf(1).length ? SOLD_OUT : 'Something went wrong')
      // Whoever comes back to the second dish finds it as it was left.
      if (!choices[1]) setChoices([current, startChoice(first)])
      return setPage(1)
    }
    if (!menuItem) return
    isHandedOver.current = true
    onWizardBogoSheetAddClickCallback?.(discountLine(menuItem, choices))
    NavigationService.goBack()
  }
  return {
    page,
    dishes: choosable(optionsOf(page)),
    picks: choices.map(({ dish }) => dish),
    groups: current?.groups ?? [],
    pick,
    pressTopping,
    goOn,
    openStep: (step: number) => (step === 0 ? setPage(0) : page === 0 && goOn()),
  }
}
