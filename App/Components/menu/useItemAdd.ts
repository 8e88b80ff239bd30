import { useEffect, useRef, useState } from 'react'
import { getAppState } from '../../core/AppContext'
import { showToast } from '../../platform/toasts'
import type { CartLine } from '../../records/cart'
import { isTwoForOne, type MenuItem, type ToppingOption } from '../../records/menu'
import { itemLineCount } from '../../services/cart/cartLines'
import { addPlainLine, addVariantLine, addWizardLine } from '../../services/cart/itemLines'
import { removeOneLine } from '../../services/cart/removeServerLine'
import { choosesInPlace, isUnavailable } from '../../services/menu/itemAvailability'
import { checkItemStatus } from '../../services/menu/itemStatus'
import { getSectionById } from '../../services/menu/menuFeedUtils'
import { openBogoWizard } from '../../services/menu/openMenuSection'
import { type AddDecision, addDecision } from './addDecision'

/** How long "Item Out of Stock" stands in the button's place (ms). */
export const SOLD_OUT_NOTICE = 10_000

export type ItemSheet = Extract<AddDecision, { data: unknown }> | { kind: 'detail' } | { kind: 'customisations' }

type ItemAddOptions = {
  /** After each unit that has gone into the cart */
  onAdded?: () => void
  /** After the last unit has gone from this phone's cart */
  onEmptied?: () => void
  /** After every change, for an open cart screen */
  onCartChange?: () => void
}

/** From a press on a dish to its line in the cart: directly, through a sheet or through a wizard. */
export function useItemAdd(item: MenuItem, { onAdded, onEmptied, onCartChange }: ItemAddOptions) {
  const [sheet, setSheet] = useState<ItemSheet | null>(null)
  const [isBusy, setIsBusy] = useState(false)
  const { isSoldOut, tellSoldOut } = useSoldOutNotice()
  const busy = useRef(false) // a second press can come before React has redrawn

  async function whileBusy(work: () => Promise<void>) {
    if (busy.current) return
    busy.current = true
    setIsBusy(true)
    await work()
    busy.current = false
    setIsBusy(false)
  }

  function added() {
    onAdded?.()
    onCartChange?.()
  }
  const addLine = (line: CartLine) => {
    addWizardLine(item, line)
    added()
  }

  function decide() {
    const { toppingList, menuFeedResponse } = getAppState()
    const decision = addDecision(item, toppingList)
    if (decision.kind === 'impossible') return showToast('Something went wrong')
    if (decision.kind === 'twoForOne')
      return openBogoWizard(item, getSectionById(item.sectionId, menuFeedResponse), {
        onWizardBogoSheetAddClickCallback: addLine,
      })
    if (decision.kind !== 'plain') return setSheet(decision)
    addPlainLine(item)
    added()
  }

  const check = () =>
    whileBusy(async () => {
      const status = await checkItemStatus(item.id)
      tellSoldOut(status === 'outOfStock')
      if (status === 'orderable') decide()
    })

  return {
    sheet,
    closeSheet: () => setSheet(null),
    isBusy,
    isSoldOut,
    /** A press on the card */
    open() {
      if (isTwoForOne(item)) void check()
      else setSheet({ kind: 'detail' })
    },
    add() {
      if (!choosesInPlace(item)) void check()
      else if (!isUnavailable(item, getAppState().currentStoreData)) setSheet({ kind: 'detail' })
    },
    addMore() {
      if (choosesInPlace(item)) setSheet({ kind: 'customisations' })
      else void check()
    },
    remove() {
      const count = itemLineCount(getAppState().addedMenuItems, item.id)
      if (choosesInPlace(item) && count > 1) return setSheet({ kind: 'customisations' })
      void whileBusy(async () => {
        const from = await removeOneLine(item.id)
        if (from === 'phone' && itemLineCount(getAppState().addedMenuItems, item.id) === 0) onEmptied?.()
        if (from) onCartChange?.()
      })
    },
    addOptions(options: ToppingOption[]) {
      addPlainLine(item, options)
      added()
    },
    addVariant(variant: CartLine) {
      addVariantLine(item, variant)
      added()
    },
    addLine,
    added,
  }
}

/** "Item Out of Stock" goes by itself, or when the item can be had again. */
export function useSoldOutNotice() {
  const [isSoldOut, setIsSoldOut] = useState(false)
  useEffect(() => {
    if (!isSoldOut) return
    const end = setTimeout(() => setIsSoldOut(false), SOLD_OUT_NOTICE)
    return () => clearTimeout(end)
  }, [isSoldOut])
  return { isSoldOut, tellSoldOut: setIsSoldOut }
}
