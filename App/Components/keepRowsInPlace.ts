import type { ScrollView } from 'react-native'

/** Rows change over several frames: those outside the viewport are rendered later. */
const SETTLE_MS = 500

/**
 * Call it right before a list changes by itself: the rows in the viewport then stay where they are, even if others
 * appear or disappear above them. At the top of the list nothing is scrolled, so that new rows are visible there.
 * Returns a function that ends this: call it before the next change.
 */
export function keepRowsInPlace(scroll: ScrollView | null, scrollBy: (distance: number) => void) {
  const viewport = scroll?.getNativeScrollRef() as unknown as Element | null
  // On iPhones the refresh control comes first.
  const content = viewport?.lastElementChild
  if (!viewport || !content || viewport.scrollTop <= 0) return
  const { scrollTop, clientHeight } = viewport
  const offsetOf = (element: Element) => element.getBoundingClientRect().top - content.getBoundingClientRect().top
  const [first, ...others] = Array.from(content.children, element => ({ element, offset: offsetOf(element) })).filter(
    ({ element, offset }) => offset + element.clientHeight > scrollTop && offset < scrollTop + clientHeight,
  )
  if (!first) return
  // The first row can begin above the viewport, and change its height there.
  const anchors = [...others, first]
  const end = Date.now() + SETTLE_MS
  let scrolled = 0
  function adjust() {
    // A row can disappear itself.
    const anchor = anchors.find(({ element }) => element.isConnected)
    if (!anchor) return
    const distance = offsetOf(anchor.element) - anchor.offset - scrolled
    if (distance) scrollBy(distance)
    scrolled += distance
  }
  function followFrames() {
    adjust()
    if (Date.now() < end) frame = requestAnimationFrame(followFrames)
  }
  let frame = requestAnimationFrame(followFrames)
  return () => {
    cancelAnimationFrame(frame)
    adjust()
  }
}
