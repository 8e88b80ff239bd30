import { useCallback, useContext, useLayoutEffect, useRef, useState } from 'react'
import type { View } from 'react-native'
import type { ScrollAnchor } from '../../services/menu/itemEvents'
import { AnchoredListContext } from '../AnchoredScrollView'

const getBox = (view: View | null) => view?.getBoundingClientRect()

/** Keeps the pressed card in place while other cards get shorter. */
export function useScrollAnchor() {
  const card = useRef<View>(null)
  const list = useContext(AnchoredListContext)
  const [pressed, setPressed] = useState<ScrollAnchor | null>(null)
  useLayoutEffect(() => {
    if (!pressed) return
    const top = getBox(card.current)?.top ?? pressed.top
    if (top !== pressed.top) list?.scrollBy(top - pressed.top)
  }, [pressed, list])

  /**
   * Returns the card's position. Send it to the other cards at once, so that they and the list change in the same
   * frame.
   */
  function press(): ScrollAnchor {
    const anchor = { top: getBox(card.current)?.top ?? 0, list, scrollRoom: list?.getScrollTop() ?? 0 }
    setPressed(anchor)
    return anchor
  }

  /** Returns false if the strip is above the pressed card and the list can't scroll back by its height. */
  const canHide = useCallback(
    (strip: View | null, anchor: ScrollAnchor) => {
      const box = getBox(strip)
      if (!box || anchor.list !== list || box.top >= anchor.top) return true
      if (box.height > anchor.scrollRoom) return false
      anchor.scrollRoom -= box.height
      return true
    },
    [list],
  )
  return { card, press, canHide }
}
