import type { ToppingGroup } from '../../records/customisation'
import type { ToppingOption } from '../../records/menu'
import { ChoiceGroupHeader } from './ChoiceGroupHeader'
import { isOneOfOne, limitsOf } from './limits'
import { choosable } from './optionMarks'
import { ToppingOptionRow } from './ToppingOptionRow'

type ChoiceGroupProps = {
  group: ToppingGroup
  options?: ToppingOption[]
  hasBand?: boolean
  isCentred?: boolean
  onPress: (option: ToppingOption) => void
}

/** A group of options under its name; nothing at all when it has none. */
export function ChoiceGroup({ group, options = [], hasBand, isCentred, onPress }: ChoiceGroupProps) {
  const [first] = options
  if (!first) return null
  const limits = limitsOf(group)
  const isRadio = isOneOfOne(limits)
  return (
    <>
      {first.sectionName && (
        <ChoiceGroupHeader title={first.sectionName} limits={limits} hasBand={hasBand} isCentred={isCentred} />
      )}
      {(isRadio ? options : choosable(options)).map(option => (
        <ToppingOptionRow
          key={String(option.id)}
          item={option}
          isRadioCheck={isRadio}
          showStrikePrice
          onCheckboxSelected={onPress}
        />
      ))}
    </>
  )
}
