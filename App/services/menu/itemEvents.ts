import type { Loose } from '../../records/readers'

type Listener<Value> = (value: Value) => void

/** Creates an event that reaches all cards and sheets at once. */
function createItemEvent<Value = void>() {
  const listeners = new Set<Listener<Value>>()
  return {
    send(value: Value) {
      for (const listener of listeners) listener(value)
    },
    listen(listener: Listener<Value>): () => void {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
  }
}

/** The position of the pressed card. It must stay there while other cards get shorter. */
export type ScrollAnchor = {
  top: number
  /** The card's list, if it can scroll back by what disappears above the card, and how far it can scroll. */
  list: unknown
  scrollRoom: number
}

/** Hides the suggestions under all cards. */
export const HIDE_ALL_SUGGESTIONS = createItemEvent<ScrollAnchor>()
/** Hides the suggestions under all cards of other items. */
export const SHOW_SUGGESTIONS_FOR_ITEM = createItemEvent<ScrollAnchor & { itemId: Loose }>()
/** Sends true when a sheet about an item opens and false when it closes, sometimes more than once. */
export const BOTTOM_SHEET_STATE_CHANGE = createItemEvent<boolean>()
