import { useAppState } from '../../core/AppContext'
import { isSoldOut } from '../../records/menu'
import { isOn, sameId } from '../../records/readers'
import { OptionRow } from './OptionRow'
import { PizzaCard } from './PizzaCard'
import type { ToppingOptionRowProps } from './sheets.types'
import { VariantCard } from './VariantCard'

/** Shows one thing to choose. The parent handles presses and decides what is chosen. */
export function ToppingOptionRow(props: ToppingOptionRowProps) {
  const { item, isGridView, isBogoVavazView, bothItemsAdded, selectedRadioTopping } = props
  const isClosed = useAppState(({ currentStoreData: outlet }) => Boolean(outlet && isOn(outlet.outlet_closed)))
  if (!item) return null

  const isDisabled = isSoldOut(item) || (!isGridView && (isClosed || Boolean(bothItemsAdded)))
  function press() {
    if (isDisabled || !item) return
    const report = props.onRadioSelected ?? props.onCheckboxSelected
    report?.(item)
  }
  const Row = isGridView ? VariantCard : isBogoVavazView ? PizzaCard : OptionRow
  const isChosen = sameId(selectedRadioTopping?.id, item.id)
  return <Row {...props} item={item} isChosen={isChosen} isDisabled={isDisabled} press={press} />
}
