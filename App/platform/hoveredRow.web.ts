import { type RefObject, useEffect, useState } from 'react'
import type { View } from 'react-native'
import { isMotionReduced } from './reducedMotion'
import type { HoveredRow } from './hoveredRow.types'

/** One look-out for the whole app: rows have nothing to do for it. */
export function useHoveredRow(arrows: RefObject<View | null>): HoveredRow | null {
  const [shown, setShown] = useState<HoveredRow | null>(null)
  useEffect(() => {
    if (!globalThis.matchMedia?.('(hover: hover)').matches) return
    let row: Element | null = null
    const show = () => setShown(row && placeOf(row))
    function onPointerOver({ target }: PointerEvent) {
      const under = target as Element
      if ((arrows.current as unknown as Element | null)?.contains(under)) return
      row = rowAround(under)
      show()
    }
    document.addEventListener('pointerover', onPointerOver)
    // The row itself, and the page that it stands in
    document.addEventListener('scroll', show, true)
    return () => {
      document.removeEventListener('pointerover', onPointerOver)
      document.removeEventListener('scroll', show, true)
    }
  }, [arrows])
  return shown
}

function rowAround(inner: Element): Element | null {
  let row: Element | null = inner
  while (row && !(row.scrollWidth > row.clientWidth && /auto|scroll/.test(getComputedStyle(row).overflowX)))
    row = row.parentElement
  return row
}

function placeOf(row: Element): HoveredRow {
  const { left, right, top, height } = row.getBoundingClientRect()
  const corner = document.body.getBoundingClientRect()
  return {
    left: left - corner.left,
    right: corner.right - right,
    middle: top + height / 2,
    hasMoreBefore: row.scrollLeft > 1,
    hasMoreAfter: row.scrollLeft + row.clientWidth < row.scrollWidth - 1,
    turn: way => row.scrollBy({ left: way * row.clientWidth * 0.8, behavior: isMotionReduced() ? 'auto' : 'smooth' }),
  }
}
