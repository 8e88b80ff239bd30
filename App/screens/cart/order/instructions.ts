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

/**
 * What the customer has written here, and for which order. The platform learns it only with the payment, so it outlives
 * the screen: here, and on the device.
 */
let written: WrittenInstructions | null = null

/** After a restart the device still has it. */
export async function restoreInstructions() {
  if (written) return
  const stored = await getWrittenInstructions()
  written ??= stored
}

/** What the customer wants the kitchen and the rider to know: their own words first, an emptied field included. */
export function instructionsOf({ orderId, comments }: OrderRecord): string {
  if (written && sameId(orderId, written.orderId)) return written.text
  if (isValidVal(comments)) return String(comments)
  const { specialInstructions } = getAppState()
  return isValidVal(specialInstructions) ? specialInstructions : ''
}

export function chooseInstructions(cart: Cart, text: string) {
  written = { orderId: orderOf(cart.state).orderId, text }
  void saveWrittenInstructions(written)
  cart.set({ comments: text })
  dispatchAction({ type: UPDATE_SPECIAL_INSTRUCTIONS, specialInstructions: text })
}

/** The same for a text that is being typed, which is offered again with later orders. */
export function writeInstructions(cart: Cart, text: string) {
  chooseInstructions(cart, text)
  const isKnown = cart.state.earlierInstructions.some(({ suggestion }) => suggestion === text)
  if (!isKnown && isValidVal(text))
    void savePreviousInstructions({ orderId: orderOf(cart.state).orderId, suggestion: text })
}

/** What was asked for with other orders; the present one's is kept for later ones. */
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
