import type { ToppingOption } from '../../records/menu'
import { saveBogoTemplateData, saveBogoToppingsData } from '../storage/storageHelpers'

type FinishedStep<Group> = {
  /** The dishes that the step offered, with the marks on the chosen ones. */
  bases: ToppingOption[]
  toppings: Group[]
}

/**
 * The finished steps of one wizard. Choices are marks on the menu's own records, which the next step wipes off again,
 * so a finished step is copied. The device keeps the copies too, but the cart line never waits for it.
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
    /** A step that is finished once more replaces its copy and those of the later steps. */
    record: (index: number, step: FinishedStep<Group>) => store([...steps.slice(0, index), copyOf(step)]),
  }
}

const copyOf = <Step>(step: Step): Step => JSON.parse(JSON.stringify(step))
