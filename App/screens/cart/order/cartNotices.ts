import type { OrderRecord } from '../../../records/order'
import { type Loose, sameId } from '../../../records/readers'
import { orderTypeName } from '../../../services/outlets/orderTypes'
import { isValidVal } from '../../../services/texts/commonUtils'
import type { Cart } from '../cartState'

// What has changed without the customer's doing changes what is paid: it is told in a dialog, before anything else can
// be pressed.

const tell = (cart: Cart, text: string) => cart.set({ news: [...cart.state.news, text] })

/** The order has become one of another kind. */
export function notifyTypeChange(cart: Cart, former: Loose, present: Loose, reason?: string) {
  const [from, to] = [former, present].map(orderTypeName)
  if (!from || from === to) return
  tell(
    cart,
    `${reason ?? `${from} isn’t available at the moment.`} Your order has changed from ${from} to ${to}.`.trim(),
  )
}

/**
 * The code that the customer knows to be on the order. It outlives the screen, though no restart: dishes are taken out on
 * the menu too.
 */
const known: { orderId?: Loose; code?: string } = {}

/** Who changes the codes needs no word about it. */
export const forgetCode = () => void (known.code = '')

export function notifyLapsedPromo(cart: Cart, { orderId, code }: OrderRecord) {
  if (known.code && sameId(known.orderId, orderId) && !isValidVal(code))
    tell(cart, `The code ${known.code} no longer applies to your order.`)
  Object.assign(known, { orderId, code: isValidVal(code) ? code : '' })
}
