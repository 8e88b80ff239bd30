import { useEffect, useLayoutEffect } from 'react'
import { showItemDetailsBottomSheet } from '../../config/flags'
import { getAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { CartLine } from '../../records/cart'
import { cartLinesTotal } from '../../services/cart/localTotal'
import type { EmbeddableSheetProps, PrepareAdd } from './sheets.types'

/** Returns the price of a line, as the cart will calculate it. */
export const linePrice = (line: CartLine): number => cartLinesTotal([line], getAppState().menuFeedResponse)

/** Lets the button of the item's details add the embedded options, and reports their price. */
export function useEmbeddedAdd(
  { onAddClickRef, onPriceChange }: EmbeddableSheetProps,
  prepareAdd: PrepareAdd,
  price: number,
) {
  // Runs after each render, so that the button adds the current choice.
  useLayoutEffect(() => {
    if (onAddClickRef) onAddClickRef.current = prepareAdd
  })
  useEffect(() => {
    onPriceChange?.(price)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- reports only changes of the price
  }, [price])
}

export function closeDetail({ isDetailBottomSheet, handleOnClose }: EmbeddableSheetProps) {
  if (showItemDetailsBottomSheet && isDetailBottomSheet) handleOnClose?.()
  else NavigationService.goBack()
}
