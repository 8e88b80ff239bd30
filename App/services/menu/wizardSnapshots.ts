import type { ToppingOption } from '../../records/menu'
import { saveBogoTemplateData, saveBogoToppingsData } from '../storage/storageHelpers'

type FinishedStep<Group> = {
  /** The items that the step offered. The chosen ones are marked. */
  bases: ToppingOption[]
  toppings: Group[]
}

/**
 * Copies the finished steps of a wizard. Choices are marks on the menu's own records, and the next step clears them.
 * The copies are also stored on the device, but the cart line doesn't need those.
 */
export function wizardSnapshots<Group>() {
  let steps: FinishedStep<Group>[] = []
  function store(next: FinishedStep<Group>[]) {
    steps = next
    void saveBogoTemplateData(steps.map(({ bases }) => bases))
    void saveBogoToppingsData(steps.map(({ toppings }) => toppings))
  }
  return {
    steps: () => steps,
    clear: () => store([]),
    /** If the customer repeats a step, its copy is replaced and those of later steps are dropped. */
    record: (index: number, step: FinishedStep<Group>) => store([...steps.slice(0, index), copyOf(step)]),
  }
}

const copyOf = <Step>(step: Step): Step => JSON.parse(JSON.stringify(step))
