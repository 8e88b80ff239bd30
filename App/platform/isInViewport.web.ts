import type { ScrollView } from 'react-native'

/** False for what is scrolled away, and on the screens below the top one: there it would move at the cost of what is seen. */
export function isInViewport(view: ScrollView | null): boolean {
  const box = (view?.getNativeScrollRef?.() as Element | null | undefined)?.getBoundingClientRect?.()
  return !box || (box.width > 0 && box.bottom > 0 && box.top < innerHeight)
}
