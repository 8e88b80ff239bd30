import { useState } from 'react'
import { rupeeSymbol } from '../../config/brand'
import { DirectPayTipEnabled } from '../../config/flags'
import { decimal } from '../../records/readers'

export type TipOption = { id: number; value: number; displayValue: string; isRecommended: boolean }

const OTHER_ID = 4
const fixedTips = [20, 30, 40].map((value, index): TipOption => ({
  id: index + 1,
  value,
  displayValue: `${rupeeSymbol}${value}`,
  isRecommended: false,
}))

/** Digits with one decimal point, at most six characters; a tip can't be negative. */
const TYPED_TIP = /^(?!.{7})\d*\.?\d*$/

/** Holds the tip for the staff. */
export function useBillTip() {
  const [chosen, choose] = useState<TipOption>()
  const [typed, setTyped] = useState('')
  const isCustom = chosen?.id === OTHER_ID
  const amount = isCustom && typed !== '' ? decimal(typed) : (chosen?.value ?? 0)
  return {
    isOffered: DirectPayTipEnabled,
    // While its field is empty, "Other" keeps the amount that it had when it was pressed.
    options: [...fixedTips, { id: OTHER_ID, value: decimal(typed), displayValue: 'Other', isRecommended: false }],
    chosen,
    typed,
    isCustom,
    amount,
    choose,
    type(text: string) {
      const tip = text.replaceAll(/\s/g, '')
      if (TYPED_TIP.test(tip)) setTyped(tip)
    },
    clear() {
      choose(undefined)
      setTyped('')
    },
  }
}
export type BillTip = ReturnType<typeof useBillTip>
