/*
 * Lets a signed-in customer browse packs, collect them in a cart and see the ones they own.
 * Requests pass through `withBuyer`, which settles who asks and at which outlet before a handler
 * runs. The cart is an open order, looked up by customer and outlet. Paying for it is left to the
 * payment routes, which take the `orderId` that `showCart` returns.
 */
import type { StoreData } from '../../App/records/outlet'
import type { PacksCartReply } from '../../App/records/pack'
import { decimal, isOn, sameId } from '../../App/records/readers'
import type { Customer } from '../data/customers'
import { packOffers, packsConfiguration } from '../data/packs'
import { customerOf, findOutlet } from '../data/state'
import { priceOrder } from '../ordering/bill'
import { addPack, openPacksCart } from '../ordering/orders'
import { findSize, packCartLines, packsOf, findPacksProblem } from '../ordering/packs'
import { done, refuse } from '../shared/replies'
import type { SandboxRequest } from '../shared/request'
import { post, type Route } from '../shared/router'

/** Handles a request of a signed-in customer at an outlet that sells packs. */
const withBuyer =
  (handle: (customer: Customer, outlet: StoreData, fields: SandboxRequest['fields']) => object) =>
  (request: SandboxRequest) => {
    const customer = customerOf(request)
    const outlet = findOutlet(request.fields.businessId)
    if (!customer) return refuse('Please sign in to see your packs.')
    if (!isOn(outlet?.package_locker)) return refuse('This outlet sells no packs.')
    // The `!` rests on the check above: an unknown outlet gives `isOn` undefined, which has to
    // count as off.
    return handle(customer, outlet!, request.fields)
  }

const addToCart = withBuyer((customer, outlet, { packId = '' }) => {
  const size = findSize(packId)?.size
  if (!size) return refuse('We don’t sell this pack any more.')
  if (!isOn(size.isStock)) return refuse('This pack can’t be had today.')
  // The returned id names this one pack in the cart: `showCart` lists it as `mapId`, and
  // `removeFromCart` needs it back.
  return done({ packOrderId: addPack(customer, outlet.id, packId) })
})

const showCart = withBuyer((customer, outlet): PacksCartReply => {
  const order = openPacksCart(customer, outlet.id)
  const itemDetails = order ? packCartLines(order) : []
  // The order can be missing or have lost its last pack. Either way the reply has no summary,
  // which spares an empty cart the division by a full price of 0 below.
  if (!order || !itemDetails.length) return done({ itemDetails })
  const sizes = itemDetails.map(({ packId }) => findSize(packId)!.size)
  // `saving` compares the subtotal with this sum. Three units at an `mrp` of 100 make 300; with a
  // subtotal of 240 the saving is 100 - 80 = 20 percent.
  const fullPrice = sizes.reduce((sum, { mrp, quantity }) => sum + decimal(mrp) * decimal(quantity), 0)
  const { subTotal, taxes, totalAmt } = priceOrder(order).order
  const problem = findPacksProblem(order)
  return done({
    itemDetails,
    orderSummary: {
      orderId: order.orderId,
      SubTotal: subTotal,
      taxes,
      total: totalAmt,
      saving: String(Math.round(100 - (100 * decimal(subTotal)) / fullPrice)),
      termsCondition:
        '<ul><li>Your packs are ready as soon as they are paid for.</li><li>We can’t refund them, but you may give them away.</li></ul>',
    },
    validation: { status: problem ? 0 : 1, msg: problem },
  })
})

const removeFromCart = withBuyer((customer, outlet, { packOrderId }) => {
  const order = openPacksCart(customer, outlet.id)
  const others = order?.packs?.filter(({ mapId }) => !sameId(mapId, packOrderId))
  // Equal lengths mean that nothing was filtered out. An order without packs gives undefined on
  // both sides and is refused too.
  if (!order || others?.length === order.packs?.length) return refuse('This pack is no longer in your cart.')
  order.packs = others
  return done()
})

/** Prepaid packs: offers, the customer's own, and their cart. */
export const packRoutes: Route[] = [
  post(
    'PackageConfiguration/getConfigApplication',
    withBuyer(() => done({ pack_list: packOffers, configuration_list: packsConfiguration })),
  ),
  post(
    'PackageConfiguration/myPacks',
    withBuyer(({ contactMappingId }, _outlet, { action }) =>
      done({
        itemDetails: packsOf(String(contactMappingId), action === 'active'),
        configuration_list: packsConfiguration,
      }),
    ),
  ),
  post('PackageConfiguration/packageCart', addToCart),
  post('PackageConfiguration/getCartItems', showCart),
  post('PackageConfiguration/cancelPack', removeFromCart),
]
