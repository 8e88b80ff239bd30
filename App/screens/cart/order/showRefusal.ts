import { showFailure } from '../../../platform/toasts'
import { type ServerReply, sameId } from '../../../records/readers'
import type { Cart } from '../cartState'

/** Shows a refusal with a reason in a sheet, and anything else as a toast. */
export function showRefusal(cart: Cart, reply?: ServerReply) {
  if (reply?.msg && sameId(reply.status, 0)) cart.set({ overlay: { kind: 'refusal', reply } })
  else showFailure(reply?.msg)
}
