import { useReducer, useState } from 'react'
import { showToast, showToasts } from '../../platform/toasts'
import type { ToppingGroup } from '../../records/customisation'
import type { ToppingOption } from '../../records/menu'
import { OptionGroup } from './OptionGroup'
import { OptionsSheet } from './OptionsSheet'
import { EmbeddedOptions } from './EmbeddedOptions'
import { closeDetail, linePrice, useEmbeddedAdd } from './embeddedOptions'
import type { ToppingGroupsSheetProps } from './sheets.types'
import { chosenInGroups, missingChoices, pressOption, startGroups } from './toppingGroupChoices'

/** Shows the add-ons of an item without variants. */
export function ToppingGroupsSheet(props: ToppingGroupsSheetProps) {
  const { menuItem, embeddedView, onAddClick } = props
  const [groups] = useState(props.toppingsData)
  useState(() => startGroups(groups))
  const [, rerender] = useReducer(count => count + 1, 0)

  function pick(group: ToppingGroup, option: ToppingOption) {
    showToast(pressOption(groups, group, option))
    rerender()
  }
  function prepareAdd() {
    const missing = missingChoices(groups)
    if (missing.length > 0) return void showToasts(missing)
    const options = chosenInGroups(groups)
    return (closesDetail: boolean) => {
      onAddClick?.(options)
      if (closesDetail && embeddedView && props.source !== 'cart') closeDetail(props)
    }
  }
  const subItems = chosenInGroups(groups).map(({ sp: price }) => ({ price }))
  const price = linePrice({ itemId: menuItem.id, itemPrice: menuItem.sp, subItems })
  useEmbeddedAdd(props, prepareAdd, price)

  const choices = groups.map((group, index) => (
    <OptionGroup
      key={index}
      group={group}
      options={group.template}
      hasBand={!embeddedView && index > 0}
      isCentred={embeddedView}
      onPress={option => pick(group, option)}
    />
  ))
  if (embeddedView) return <EmbeddedOptions>{choices}</EmbeddedOptions>
  return (
    <OptionsSheet {...props} price={price} onAddPress={() => prepareAdd()?.(false)}>
      {choices}
    </OptionsSheet>
  )
}
