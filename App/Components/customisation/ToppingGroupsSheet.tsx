import { useReducer, useState } from 'react'
import { showToast, showToasts } from '../../platform/toasts'
import type { ToppingGroup } from '../../records/customisation'
import type { ToppingOption } from '../../records/menu'
import { ChoiceGroup } from './ChoiceGroup'
import { ChoiceSheet } from './ChoiceSheet'
import { EmbeddedChoices } from './EmbeddedChoices'
import { leaveDetail, linePrice, useDetailHost } from './embedding'
import type { ToppingGroupsSheetProps } from './sheets.types'
import { chosenOptions, missingChoices, pressOption, startGroups } from './toppingGroupChoices'

/** The add-ons of an item without variants. */
export function ToppingGroupsSheet(props: ToppingGroupsSheetProps) {
  const { menuItem, embeddedView, onAddClick } = props
  const [groups] = useState(props.toppingsData)
  useState(() => startGroups(groups))
  const [, redraw] = useReducer(count => count + 1, 0)

  function pick(group: ToppingGroup, option: ToppingOption) {
    showToast(pressOption(groups, group, option))
    redraw()
  }
  function add() {
    const missing = missingChoices(groups)
    if (missing.length > 0) return showToasts(missing)
    onAddClick?.(chosenOptions(groups))
    if (embeddedView && props.source !== 'cart') leaveDetail(props)
  }
  const subItems = chosenOptions(groups).map(({ sp: price }) => ({ price }))
  const price = linePrice({ itemId: menuItem.id, itemPrice: menuItem.sp, subItems })
  useDetailHost(props, add, price)

  const choices = groups.map((group, index) => (
    <ChoiceGroup
      key={index}
      group={group}
      options={group.template}
      hasBand={!embeddedView && index > 0}
      isCentred={embeddedView}
      onPress={option => pick(group, option)}
    />
  ))
  if (embeddedView) return <EmbeddedChoices>{choices}</EmbeddedChoices>
  return (
    <ChoiceSheet {...props} price={price} onAddPress={add}>
      {choices}
    </ChoiceSheet>
  )
}
