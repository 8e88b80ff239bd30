import type { OrderRecord } from '../../../records/order'
import { type Loose, sameId } from '../../../records/readers'
import { orderTypeName } from '../../../services/outlets/orderTypes'
import { isValidVal } from '../../../services/texts/commonUtils'
import type { Cart } from '../cartState'

// What has changed without the customer's doing changes what is paid: it is told in a dialog, before anything else can
// be pressed.

const addNotice = (cart: Cart, text: string) => cart.set({ notices: [...cart.state.notices, text] })

/** The order has become one of another kind. */
export function notifyTypeChange(cart: Cart, previous: Loose, current: Loose, reason?: string) {
  const [from, to] = [previous, current].map(orderTypeName)
  if (!from || from === to) return
  addNotice(
    cart,
    `${reason ?? `${from} isn’t available at the moment.`} Your order has changed from ${from} to ${to}.`.trim(),
  )
}

/**
 * The code that the customer knows to be on the order. It outlives the screen, though no restart: dishes are taken out on
 * the menu too.
 */
const knownPromo: { orderId?: Loose; code?: string } = {}

/** Who changes the codes needs no word about it. */
export const forgetPromo = () => void (knownPromo.code = '')

export function notifyLapsedPromo(cart: Cart, { orderId, code }: OrderRecord) {
  if (knownPromo.code && sameId(knownPromo.orderId, orderId) && !isValidVal(code))
    addNotice(cart, `The code ${knownPromo.code} no longer applies to your order.`)
  Object.assign(knownPromo, { orderId, code: isValidVal(code) ? code : '' })
}
