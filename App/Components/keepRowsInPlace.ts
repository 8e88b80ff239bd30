import type { ScrollView } from 'react-native'
import { onResize } from '../platform/onResize'

/** Lists render the rows outside the viewport later, in several steps. After this time without a change they are done. */
const SETTLE_MS = 500

/**
 * Call it right before a list changes by itself: the rows in the viewport then stay where they are, even if others
 * appear or disappear above them. At the top of the list nothing is scrolled, so that new rows are visible there.
 * Returns a function that ends this: call it before the next change.
 */
export function keepRowsInPlace(scroll: ScrollView | null) {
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
  let anchors = [...others, first]
  // Read before each change, since browsers scroll back by themselves if a list gets much shorter.
  let position = scrollTop
  let end = Date.now() + SETTLE_MS

  function adjust() {
    // A row can disappear itself.
    anchors = anchors.filter(({ element }) => element.isConnected)
    const [anchor] = anchors
    const distance = anchor ? offsetOf(anchor.element) - anchor.offset : 0
    if (distance === 0) return
    position += distance
    scroll?.scrollTo({ y: position, animated: false })
    for (const row of anchors) row.offset = offsetOf(row.element)
    end = Date.now() + SETTLE_MS
  }
  function followFrames() {
    adjust()
    // Browsers round the position. A larger difference means that the customer scrolls.
    if (Math.abs(viewport!.scrollTop - position) > 1) position = viewport!.scrollTop
    if (Date.now() < end) frame = requestAnimationFrame(followFrames)
    else stopObserving()
  }
  let frame = requestAnimationFrame(followFrames)
  const stopObserving = onResize(content, adjust)
  return () => {
    cancelAnimationFrame(frame)
    stopObserving()
    adjust()
  }
}
