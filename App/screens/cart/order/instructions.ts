import { UPDATE_SPECIAL_INSTRUCTIONS } from '../../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../../core/AppContext'
import type { OrderRecord } from '../../../records/order'
import { sameId } from '../../../records/readers'
import {
  getWrittenInstructions,
  saveWrittenInstructions,
  type WrittenInstructions,
} from '../../../services/storage/storageHelpers'
import { getPreviousInstructions, savePreviousInstructions } from '../../../services/storage/storedLists'
import { isValidVal } from '../../../services/texts/commonUtils'
import { type Cart, orderOf } from '../cartState'

/** The payment sends them in its URL, where a Hindi letter takes nine characters. Many servers refuse more than 8 kB. */
export const MAX_INSTRUCTIONS_LENGTH = 500
/** Doesn't cut an emoji in two, which couldn't be sent. */
const shorten = (text: string) => Array.from(text).slice(0, MAX_INSTRUCTIONS_LENGTH).join('')

/**
 * What the customer has written, and for which order. The server gets it only with the payment, so it is kept here and
 * in storage.
 */
let written: WrittenInstructions | null = null

/** Loads the text from storage after a restart. */
export async function restoreInstructions() {
  if (written) return
  const stored = await getWrittenInstructions()
  written ??= stored
}

/** Returns the instructions for the order: the customer's own text first, even if it is empty. */
export const instructionsOf = (order: OrderRecord): string => shorten(findInstructions(order))

function findInstructions({ orderId, comments }: OrderRecord): string {
  if (written && sameId(orderId, written.orderId)) return written.text
  if (isValidVal(comments)) return String(comments)
  const { specialInstructions } = getAppState()
  return isValidVal(specialInstructions) ? specialInstructions : ''
}

export function chooseInstructions(cart: Cart, chosen: string) {
  const text = shorten(chosen)
  written = { orderId: orderOf(cart.state).orderId, text }
  void saveWrittenInstructions(written)
  cart.set({ comments: text })
  dispatchAction({ type: UPDATE_SPECIAL_INSTRUCTIONS, specialInstructions: text })
}

/** Like `chooseInstructions`, for text that is being typed. It is also saved as a suggestion for later orders. */
export function writeInstructions(cart: Cart, text: string) {
  chooseInstructions(cart, text)
  const isKnown = cart.state.earlierInstructions.some(({ suggestion }) => suggestion === text)
  if (!isKnown && isValidVal(text))
    void savePreviousInstructions({ orderId: orderOf(cart.state).orderId, suggestion: text })
}

/** Loads the instructions of earlier orders, and saves those of this one for later. */
export async function readEarlierInstructions(cart: Cart, text: string) {
  const { orderId } = orderOf(cart.state)
  const known = await getPreviousInstructions()
  const earlierInstructions = known.filter(entry => !sameId(entry.orderId, orderId))
  cart.set({ earlierInstructions })
  const wording = text.trim()
  const isRepeated = earlierInstructions.some(
    ({ suggestion }) => suggestion?.trim().toLowerCase() === wording.toLowerCase(),
  )
  if (wording && !isRepeated) await savePreviousInstructions({ orderId, suggestion: wording })
}
