import { useEffect, useLayoutEffect } from 'react'
import { showItemDetailsBottomSheet } from '../../config/flags'
import { getAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { CartLine } from '../../records/cart'
import { cartLinesTotal } from '../../services/cart/localTotal'
import type { EmbeddableSheetProps } from './sheets.types'

/** What the cart will say that a line costs. */
export const linePrice = (line: CartLine): number => cartLinesTotal([line], getAppState().menuFeedResponse)

/** Lets the item's detail, where the choices are embedded, run their add and show their price. */
export function useEmbeddedAdd({ onAddClickRef, onPriceChange }: EmbeddableSheetProps, add: () => void, price: number) {
  // After each drawing, so that the detail adds what is chosen now.
  useLayoutEffect(() => {
    if (!onAddClickRef) return
    onAddClickRef.current = add
    // A detail can be closed before the platform has answered. The next dish then wipes the marks of its choices.
    return () => void (onAddClickRef.current = null)
  })
  useEffect(() => {
    onPriceChange?.(price)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- tells changes of the price alone
  }, [price])
}

export function closeDetail({ isDetailBottomSheet, handleOnClose }: EmbeddableSheetProps) {
  if (showItemDetailsBottomSheet && isDetailBottomSheet) handleOnClose?.()
  else NavigationService.goBack()
}
