import { useCallback, useContext, useLayoutEffect, useRef, useState } from 'react'
import type { View } from 'react-native'
import type { ScrollAnchor } from '../../services/menu/itemEvents'
import { AnchoredListContext } from '../AnchoredScrollView'

const getBox = (view: View | null) => view?.getBoundingClientRect()

/** Lets a card stay under the finger while other cards lose a part of theirs. */
export function useScrollAnchor() {
  const card = useRef<View>(null)
  const list = useContext(AnchoredListContext)
  const [pressed, setPressed] = useState<ScrollAnchor | null>(null)
  useLayoutEffect(() => {
    if (!pressed) return
    const top = getBox(card.current)?.top ?? pressed.top
    if (top !== pressed.top) list?.scrollBy(top - pressed.top)
  }, [pressed, list])

  /** To be told to the other cards at once: what goes there and the list's answer to it are then drawn together. */
  function press(): ScrollAnchor {
    const anchor = { top: getBox(card.current)?.top ?? 0, list, scrollRoom: list?.getScrollTop() ?? 0 }
    setPressed(anchor)
    return anchor
  }

  /** May this part of a card go? Above the pressed one only as long as the list can be scrolled back by as much. */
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
