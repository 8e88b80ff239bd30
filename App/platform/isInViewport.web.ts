import type { ScrollView } from 'react-native'

/**
 * Returns false if the view is scrolled away or on a covered screen, where moving it would slow down the visible
 * screen.
 */
export function isInViewport(view: ScrollView | null): boolean {
  const box = (view?.getNativeScrollRef?.() as Element | null | undefined)?.getBoundingClientRect?.()
  return !box || (box.width > 0 && box.bottom > 0 && box.top < innerHeight)
}
