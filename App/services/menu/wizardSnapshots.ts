import type { ToppingOption } from '../../records/menu'
import { saveBogoTemplateData, saveBogoToppingsData } from '../storage/storageHelpers'
import { updatePrices } from './updatePrices'

type FinishedStep<Group> = {
  /** The items that the step offered. The chosen ones are marked. */
  bases: ToppingOption[]
  toppings: Group[]
}

/**
 * Copies the finished steps of a wizard. Choices are marks on the menu's own records, and the next step clears them.
 * The copies are also stored on the device, but the cart line doesn't need those.
 */
export function wizardSnapshots<Group extends ToppingOption[] | { toppings: ToppingOption[] }>() {
  type Step = FinishedStep<Group>
  let steps: { original: Step; copy: Step }[] = []
  function store(next: typeof steps) {
    steps = next
    void saveBogoTemplateData(steps.map(({ copy }) => copy.bases))
    void saveBogoToppingsData(steps.map(({ copy }) => copy.toppings))
  }
  return {
    /** Returns the steps with the present prices, which may have changed since. */
    steps: () =>
      steps.map(({ original, copy }) => {
        updatePrices(copy.bases, original.bases)
        // Two groups can offer the same topping at different prices.
        copy.toppings.forEach((group, index) => updatePrices(optionsIn(group), optionsIn(original.toppings[index]!)))
        return copy
      }),
    clear: () => store([]),
    /** If the customer repeats a step, its copy is replaced and those of later steps are dropped. */
    record: (index: number, step: Step) => store([...steps.slice(0, index), { original: step, copy: copyOf(step) }]),
  }
}

const optionsIn = (group: ToppingOption[] | { toppings: ToppingOption[] }): ToppingOption[] =>
  Array.isArray(group) ? group : group.toppings

const copyOf = <Step>(step: Step): Step => JSON.parse(JSON.stringify(step))
