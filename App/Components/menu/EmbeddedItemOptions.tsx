import { useLayoutEffect, useState } from 'react'
import { getAppState } from '../../core/AppContext'
import type { MenuItem } from '../../records/menu'
import { ToppingGroupsSheet } from '../customisation/ToppingGroupsSheet'
import { VariantToppingsSheet } from '../customisation/VariantToppingsSheet'
import { embeddedOptions } from './addDecision'
import type { useDetailAdd } from './useDetailAdd'
import type { useItemAdd } from './useItemAdd'

type EmbeddedItemOptionsProps = {
  item: MenuItem
  detail: ReturnType<typeof useDetailAdd>
  adding: ReturnType<typeof useItemAdd>
  onDone: () => void
  isDetailBottomSheet?: boolean
}

/** Sizes and toppings, right under the item */
export function EmbeddedItemOptions({ item, detail, adding, onDone, isDetailBottomSheet }: EmbeddedItemOptionsProps) {
  const [choices] = useState(() => embeddedOptions(item, getAppState().toppingList))
  const { onAddClickRef, setIsDisabled, setPrice } = detail
  // The item says that it has choices, but there are none to be had: it is added as it is.
  useLayoutEffect(() => {
    if (choices.kind !== 'plain') return
    onAddClickRef.current = () => {
      adding.addOptions([])
      onDone()
    }
  })
  if (choices.kind === 'plain') return null
  const shared = {
    menuItem: item,
    embeddedView: true,
    isDetailView: true,
    isDetailBottomSheet,
    onAddClickRef,
    onPriceChange: setPrice,
    handleOnClose: onDone,
  }
  return choices.kind === 'variants' ? (
    <VariantToppingsSheet
      {...shared}
      toppingsData={choices.data}
      onAddClick={adding.addVariant}
      onCtaDisabledChange={setIsDisabled}
    />
  ) : (
    <ToppingGroupsSheet {...shared} toppingsData={choices.data} onAddClick={adding.addOptions} />
  )
}
