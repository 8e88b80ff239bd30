import { Fragment } from 'react'
import type { ToppingOption } from '../../records/menu'
import { OptionGroupHeader } from './OptionGroupHeader'
import { isOneOfOne, limitsOf, limitsOfToppings } from './limits'
import { isOneOfOneGroup, type StepGroup } from './stepToppings'
import { ToppingOptionRow } from './ToppingOptionRow'

type WizardToppingsProps = {
  group: StepGroup
  /** The options of a combo have their own limits. */
  isCombo?: boolean
  onPress: (option: ToppingOption) => void
}

export function WizardToppings({ group, isCombo, onPress }: WizardToppingsProps) {
  const [first] = group.toppings
  if (!first) return null
  const limits = limitsOfToppings(group.toppings)
  const isRadio = isCombo ? isOneOfOne(limits) : isOneOfOneGroup(group)
  const hasHeadings = Boolean(first.items?.length)
  return (
    <>
      {(isCombo || !hasHeadings) && (
        <OptionGroupHeader title={first.sectionName} limits={isCombo ? limitsOf(first) : limits} isAccented />
      )}
      {group.toppings.map(option =>
        option.items?.length ? (
          <Fragment key={String(option.id)}>
            <OptionGroupHeader
              title={option.itemName}
              limits={isCombo ? limitsOf(option.items[0]!) : undefined}
              hasBand={!isCombo}
              isAccented={!isCombo}
            />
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
