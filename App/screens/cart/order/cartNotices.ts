import type { OrderRecord } from '../../../records/order'
import { type Loose, sameId } from '../../../records/readers'
import { orderTypeName } from '../../../services/outlets/orderTypes'
import { isValidVal } from '../../../services/texts/commonUtils'
import type { Cart } from '../cartState'

// Changes that the customer didn't make can change the price: a dialog lists them before anything else can be pressed.

const addNotice = (cart: Cart, text: string) => cart.set({ notices: [...cart.state.notices, text] })

/** Tells the customer that the order type has changed. */
export function notifyTypeChange(cart: Cart, previous: Loose, current: Loose, reason?: string) {
  const [from, to] = [previous, current].map(orderTypeName)
  if (!from || from === to) return
  addNotice(
    cart,
    `${reason ?? `${from} isn’t available at the moment.`} Your order has changed from ${from} to ${to}.`.trim(),
  )
}

/**
 * The code that the customer knows to be on the order. It outlives the screen, because items can also be removed on the
 * menu.
 */
const knownPromo: { orderId?: Loose; code?: string } = {}

/** Call it before the customer removes a code: they need no notice. */
export const forgetPromo = () => void (knownPromo.code = '')

export function notifyLapsedPromo(cart: Cart, { orderId, code }: OrderRecord) {
  if (knownPromo.code && sameId(knownPromo.orderId, orderId) && !isValidVal(code))
    addNotice(cart, `The code ${knownPromo.code} no longer applies to your order.`)
  Object.assign(knownPromo, { orderId, code: isValidVal(code) ? code : '' })
}
