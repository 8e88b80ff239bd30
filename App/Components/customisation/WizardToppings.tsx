import { Fragment } from 'react'
import type { ToppingOption } from '../../records/menu'
import { wholeNumber } from '../../records/readers'
import { ChoiceGroupHeader } from './ChoiceGroupHeader'
import { isOneOfOneGroup, type StepGroup } from './stepToppings'
import { ToppingOptionRow } from './ToppingOptionRow'

type WizardToppingsProps = {
  group: StepGroup
  /** There the options tell their limits themselves. */
  isCombo?: boolean
  onPress: (option: ToppingOption) => void
}

/** One group of toppings in a wizard's step. */
export function WizardToppings({ group, isCombo, onPress }: WizardToppingsProps) {
  const [first] = group.toppings
  if (!first) return null
  const { addon_item_selection_min: min, addon_item_selection_max: max } = first
  const isRadio = isCombo ? wholeNumber(min) === 1 && wholeNumber(max) === 1 : isOneOfOneGroup(group)
  const hint = (option?: ToppingOption) =>
    isCombo ? { minQty: option?.minQty, maxQty: option?.maxQty } : { minQty: min, maxQty: max }
  const hasHeadings = Boolean(first.items?.length)
  return (
    <>
      {(isCombo || !hasHeadings) && <ChoiceGroupHeader title={first.sectionName} {...hint(first)} isAccented />}
      {group.toppings.map(option =>
        option.items?.length ? (
          <Fragment key={String(option.id)}>
            <ChoiceGroupHeader title={option.itemName} {...(isCombo && hint(option.items[0]))} hasBand={!isCombo} />
            {option.items.map(inner => (
              <ToppingOptionRow key={String(inner.id)} item={inner} onCheckboxSelected={onPress} />
            ))}
          </Fragment>
        ) : (
          <ToppingOptionRow key={String(option.id)} item={option} isRadioCheck={isRadio} onCheckboxSelected={onPress} />
        ),
      )}
    </>
  )
}
