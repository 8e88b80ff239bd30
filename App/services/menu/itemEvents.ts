import type { Loose } from '../../records/readers'

type Listener<Value> = (value: Value) => void

/** Something that many cards and sheets have to know at the same moment, wherever they are drawn. */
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

/** Where the card is that the customer has pressed: it must not move while others draw less. */
export type ScrollAnchor = {
  top: number
  /** Its list, if that can make up for what goes above the card, and by how much */
  list: unknown
  scrollRoom: number
}

/** No card shows what is often ordered with its item any more. */
export const HIDE_ALL_SUGGESTIONS = createItemEvent<ScrollAnchor>()
/** Only cards of the item with this id may go on showing it. */
export const SHOW_SUGGESTIONS_FOR_ITEM = createItemEvent<ScrollAnchor & { itemId: Loose }>()
/** A sheet about an item has opened (true) or closed; it can be told more than once. */
export const BOTTOM_SHEET_STATE_CHANGE = createItemEvent<boolean>()
