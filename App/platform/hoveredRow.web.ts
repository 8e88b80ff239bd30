import { type RefObject, useEffect, useState } from 'react'
import type { View } from 'react-native'
import { isMotionReduced } from './reducedMotion'
import type { HoveredRow } from './hoveredRow.types'

/** One listener serves the whole app, so rows need no code for this. */
export function useHoveredRow(arrows: RefObject<View | null>): HoveredRow | null {
  const [shown, setShown] = useState<HoveredRow | null>(null)
  useEffect(() => {
    if (!globalThis.matchMedia?.('(hover: hover)').matches) return
    let row: Element | null = null
    const show = () => setShown(row && measureRow(row))
    function onPointerOver({ target }: PointerEvent) {
      const hovered = target as Element
      if ((arrows.current as unknown as Element | null)?.contains(hovered)) return
      row = rowAround(hovered)
      show()
    }
    document.addEventListener('pointerover', onPointerOver)
    // Scrolling the row or the page around it changes the position.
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

function measureRow(row: Element): HoveredRow {
  const { left, right, top, height } = row.getBoundingClientRect()
  const appBounds = document.body.getBoundingClientRect()
  return {
    left: left - appBounds.left,
    right: appBounds.right - right,
    middle: top + height / 2,
    hasMoreBefore: row.scrollLeft > 1,
    hasMoreAfter: row.scrollLeft + row.clientWidth < row.scrollWidth - 1,
    scrollPage: direction =>
      row.scrollBy({ left: direction * row.clientWidth * 0.8, behavior: isMotionReduced() ? 'auto' : 'smooth' }),
  }
}
