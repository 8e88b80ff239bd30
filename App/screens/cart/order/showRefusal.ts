import { showFailure } from '../../../platform/toasts'
import { type ServerReply, sameId } from '../../../records/readers'
import type { Cart } from '../cartState'

/** A refusal that gives its reason stays until it was read; any other answer than a yes is a failure. */
export function showRefusal(cart: Cart, reply?: ServerReply) {
  if (reply?.msg && sameId(reply.status, 0)) cart.set({ overlay: { kind: 'refusal', reply } })
  else showFailure(reply?.msg)
}
