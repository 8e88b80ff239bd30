import { showFailure } from '../../platform/toasts'
import { type PlatformReply, sameId } from '../../records/readers'
import type { Cart } from './cartState'

/** A refusal that gives its reason stays until it was read; any other answer than a yes is a failure. */
export function refuse(cart: Cart, reply?: PlatformReply) {
  if (reply?.msg && sameId(reply.status, 0)) cart.set({ overlay: { kind: 'refusal', reply } })
  else showFailure(reply?.msg)
}
