/*
 * Offers the ways to pay for an order, starts or completes its payment and reports whether it has
 * been placed. Food carts, packs and bills at the table are all orders here, so they share the
 * same handlers under different paths. `withOrder` finds the order first; `paymentRefusal` then
 * decides whether it may be paid, and `placeInCash` or `startPayment` carries on. A started
 * payment doesn't place the order: it stays open until the payment is settled at the bank.
 */
import { decimal, isOn, sameId } from '../../App/records/readers'
import { billOffers, CASH, paymentMethods, downtimes, UPI, upiHandles, WALLETS } from '../data/paymentMethods'
import { findOutlet, forCustomer } from '../data/state'
import { priceOrder } from '../ordering/bill'
import { isAvailable } from '../ordering/lines'
import { type Order, orderOf, startOutletBill } from '../ordering/orders'
import {
  feeFor,
  recordCheckedUpiId,
  offersFor,
  paymentRefusal,
  placeInCash,
  startPayment,
  upiIdsOf,
} from '../ordering/paying'
import { formatAmount } from '../shared/amounts'
import { done, refuse } from '../shared/replies'
import type { SandboxRequest } from '../shared/request'
import { decode, get, post, type Route } from '../shared/router'
import { webPayment } from './webPayment'

const unknownOrder = refuse('We can’t find this order.')

/** Handles a request about one of the customer's orders. */
const withOrder = (handle: (order: Order, request: SandboxRequest) => unknown) =>
  forCustomer((customer, request) => {
    // The search is tied to the signed-in customer, so somebody else's order id gets the same
    // reply as one that doesn't exist.
    const order = orderOf(customer, request.fields.orderId)
    return order ? handle(order, request) : unknownOrder
  })

const showOptions = withOrder(order => {
  // `processPayment` makes the same check again, because an outlet can close or an item sell out
  // while the customer is choosing.
  const refusal = paymentRefusal(order)
  if (refusal) return refuse(refusal)
  return done({
    orderId: order.orderId,
    totalAmount: priceOrder(order).order.totalAmt,
    payment_notice: '',
    razorpay_acc: 'acc_sandbox',
    offers: offersFor(order),
    // Bills at the table and packs can't be paid in cash in the app.
    payment_options: paymentMethods.filter(({ category }) => !(order.outletBill || order.packs) || category !== CASH),
    user_po: upiIdsOf(order.customer).map(val => ({ val, title: val, category: UPI })),
    downtime: { methods: downtimes },
  })
})

/** Without a fee the status is the number 2. */
const showFee = withOrder((order, { fields }) => {
  // This is a quote to show beside the options. The amount charged later comes from the bill of
  // the started payment.
  const fee = feeFor(fields.category_id)
  const total = decimal(priceOrder(order).order.totalAmt) + fee
  return fee ? done({ conv_fee: String(fee), total: formatAmount(total) }) : { status: 2 }
})

const processPayment = withOrder((order, { fields }) => {
  const { businessId, orderId } = order
  const notes = {
    businessId,
    orderId,
    contactMappingId: order.customer,
    merchant_order_id: `m${orderId}`,
    contactless: '0',
    domain: 'sandbox',
    razorpay_customer_id: `cust_${order.customer}`,
    token: '',
  }
  const isCash = fields.pg === 'cod'
  // If the reply was lost, the app repeats the request. The order is placed already, so this is no error.
  if (isCash && order.isPlaced) return done({ json: { notes } })
  // The cash repeat has to be answered before this check, since `paymentRefusal` turns down an
  // order that is placed already.
  const refusal = paymentRefusal(order)
  if (refusal) return refuse(refusal)
  // Cash isn't among the options for packs, but a request can still name it.
  if (isCash && order.packs) return refuse('Packs are paid for in the app.')
  // The app omits an empty value at the end of a URL.
  order.comments = fields.comments ?? ''
  // Cash places the order right here. Any other way only opens a payment and returns its id for
  // the bank.
  if (isCash) {
    placeInCash(order)
    return done({ json: { notes } })
  }
  const { payment_category: category, payment_option: option } = fields
  // Each call opens another payment with its own id and bill. The amount is read from that bill,
  // so items added to the cart later don't change what the bank asks for.
  const payment = startPayment(order, category, option)
  // The app needs the wallet's name, not its number: option 12 in the wallets category becomes
  // `mobipurse`.
  const wallets = paymentMethods.find(way => way.category === WALLETS)?.options
  return done({
    key: 'key_sandbox',
    account_id: 'acc_sandbox',
    json: {
      // In paise
      amount: Math.round(decimal(payment.bill.order.totalAmt) * 100),
      order_id: payment.id,
      ...(category === WALLETS && {
        method: 'wallet',
        wallet: wallets?.find(({ value_id }) => sameId(value_id, option))?.value,
      }),
      notes,
    },
  })
})

/** Places a cart that holds only units of packs. */
const placePackOrder = withOrder((order, { fields }) => {
  const { order: record, lines } = priceOrder(order)
  // A repeated request is a success, as it is with cash. It has to be caught before
  // `paymentRefusal`, which would report the order as paid.
  if (order.isPlaced) return done()
  const refusal = paymentRefusal(order)
  if (refusal) return refuse(refusal)
  // Lines that can't be had are left out of the test. The total must be 0 as well, so any charge
  // left on the bill also leads to a refusal.
  if (!lines.filter(isAvailable).every(({ package_item }) => isOn(package_item)) || decimal(record.totalAmt))
    return refuse('Some dishes in your cart are still to be paid.')
  // These texts arrive percent-encoded on this route: `Well%20done` is stored as `Well done`.
  Object.assign(order, { comments: decode(fields.comments ?? ''), tableNo: decode(fields.tableNo ?? '') })
  placeInCash(order)
  return done()
})

const checkUpiId = forCustomer((customer, { fields }) => {
  const upiId = fields.upi_id ?? ''
  const [name, handle] = upiId.split('@')
  // The destructuring above ignores a third part, so `asha@home@upi` needs the length check to be
  // told apart from a plain id. Without an @ the handle is undefined and isn't in the list.
  if (!/^[\w.-]{2,}$/.test(name) || !upiHandles.includes(handle) || upiId.split('@').length !== 2)
    return refuse('Nobody can be reached under this UPI id.')
  recordCheckedUpiId(String(customer.contactMappingId), upiId)
  return done()
})

const showLastMethod = forCustomer(customer => {
  // The list starts with the id that paid last. It is empty for a customer without one, which
  // leaves `val` undefined.
  const [val] = upiIdsOf(String(customer.contactMappingId))
  return val ? done({ details: { val } }) : refuse('You have not paid by UPI yet.')
})

const openOutletBill = forCustomer((customer, { fields }) => {
  const outlet = findOutlet(fields.businessId)
  const offer = billOffers.find(({ id }) => sameId(id, fields.itemId))
  const amount = decimal(fields.orderAmount)
  if (!outlet || !isOn(outlet.tessara_pay)) return refuse('Bills of this outlet are paid at the counter.')
  // An amount of 0 or less is turned down on its own, so that an offer without a minimum can't
  // open an empty bill.
  if (!offer || amount <= 0 || amount < decimal(offer.MOV)) return refuse('Please check the amount of your bill.')
  const discountPercent = decimal(offer.discount_pct)
  // Only the id goes back. The bill is then paid through the same routes as any other order, and
  // the customer's open cart stays as it was.
  return done({ orderId: startOutletBill(customer, outlet.id, { amount, discountPercent }).orderId })
})

/**
 * This asks whether the order is placed, not how, so cash orders count too.
 */
const showPaymentStatus = withOrder(order => (order.isPlaced ? done() : refuse('We have no payment yet.')))

/** Payment methods, payments and their status. */
export const paymentRoutes: Route[] = [
  get('pay/initiate/2.0/json', showOptions),
  get('pay/getConvenienceCharges', showFee),
  get('pay/process', processPayment),
  get('pay/process/app', processPayment),
  get('client/getOrderStatus', showPaymentStatus),
  get('pay/insertSDKError', () => done()),
  post('pay/chkUpiId', checkUpiId),
  get('client/getLastPaymentMethod/:parent/:contactMappingId', showLastMethod),
  post('PackageConfiguration/getPayment', showOptions),
  post('PackageConfiguration/process', processPayment),
  post('PackageConfiguration/checkOrderPaymentStatus', showPaymentStatus),
  post('PackageConfiguration/placeOrderWithZeroAmt', placePackOrder),
  post(
    'client/getTessaraPayMetadata',
    forCustomer(() => done({ data: billOffers })),
  ),
  post('client/createTessaraPayCart', openOutletBill),
  ...webPayment,
]
