import { UPDATE_SPECIAL_INSTRUCTIONS } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import type { OrderRecord } from '../../records/order'
import { type Loose, sameId } from '../../records/readers'
import { getPreviousInstructions, savePreviousInstructions } from '../../services/storage/storedLists'
import { isValidVal } from '../../services/texts/commonUtils'
import { type Cart, orderOf } from './cartState'

/** The order whose instructions the customer has written here. The platform learns them only with the payment. */
let writtenFor: Loose = ''

/** What the customer wants the kitchen and the rider to know: their own words first, an emptied field included. */
export function instructionsOf({ orderId, comments }: OrderRecord): string {
  const { specialInstructions } = getAppState()
  if (sameId(orderId, writtenFor)) return specialInstructions
  if (isValidVal(comments)) return String(comments)
  return isValidVal(specialInstructions) ? specialInstructions : ''
}

export function chooseInstructions(cart: Cart, text: string) {
  writtenFor = orderOf(cart.state).orderId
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
