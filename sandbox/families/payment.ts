/*
 * Takes an order from the choice of payment to being placed, and plays the payment provider as
 * well. Cash is placed directly by processPayment. For online payment that method only notes the
 * order in provider, the gateway page then posts to takePayment, and this places it. The web page
 * is a third way, from webPayment to webSuccess. All three end in place, which settles coins and
 * freezes the bill, so an order must be checked for isPlaced before it gets there.
 */
import type { PaymentCategory, PaymentOption } from '../../App/records/payment'
import { sameId } from '../../App/records/readers'
import { customerOf, findOutlet } from '../data/state'
import { priceOrder } from '../ordering/bill'
import { changeCoins } from '../ordering/coins'
import { findOrder, type Order, orderOf } from '../ordering/orders'
import { asHtml, htmlPage } from '../shared/htmlPage'
import { isOpen } from '../shared/hours'
import { now } from '../shared/clock'
import { kept } from '../shared/kept'
import { Content, done, refuse } from '../shared/replies'
import type { SandboxRequest } from '../shared/request'
import type { Route } from '../shared/router'

const signedOut = refuse('Please sign in to pay.')
const unknown = refuse('We can’t find this order.')

/**
 * The logo's file name comes from the value and is answered by the logo route at the end, so a new
 * option needs no picture file.
 */
const option = (value_id: string, value: string, name: string): PaymentOption => ({
  value_id,
  value,
  name,
  logo: `${value}.svg`,
})

/**
 * Some ids carry meaning further down: '4' brings the net banking fee and '1' adds the wallet to
 * the payment. Renumbering them here means changing those comparisons too.
 */
const categories: PaymentCategory[] = [
  {
    category: '5',
    name: 'UPI',
    enabled: 1,
    options: [
      option('51', 'tez', 'Google Pay'),
      option('52', 'phonepe', 'PhonePe'),
      option('53', 'paytmmp', 'Paytm'),
      option('54', 'bhim', 'BHIM'),
    ],
  },
  { category: '2', name: 'Debit Card', enabled: 1, options: [] },
  { category: '3', name: 'Credit Card', enabled: 1, options: [] },
  {
    category: '4',
    name: 'Net Banking',
    enabled: 1,
    options: [
      option('41', 'DSBK', 'Deccan State Bank'),
      option('42', 'KONK', 'Konkan Bank'),
      option('43', 'NEEM', 'Neem Bank'),
      option('44', 'SAHY', 'Sahyadri Bank'),
      option('45', 'GODA', 'Godavari Bank'),
      option('46', 'COOP', 'People’s Cooperative'),
      option('47', 'MALB', 'Malabar Trust Bank'),
    ],
  },
  { category: '1', name: 'Wallets', enabled: 1, options: [option('12', 'mobipurse', 'Mobipurse')] },
  { category: '6', name: 'Cash', enabled: 1, options: [] },
]

/** Why an order can't be paid now, or nothing when it can. */
function refusalOf(order: Order) {
  // The first reason that applies is returned. Payment is checked first, so a placed order gets
  // this answer even if its outlet has closed since.
  if (order.isPlaced) return refuse('This order is paid already.')
  const outlet = findOutlet(order.businessId)
  if (!outlet || !isOpen(outlet)) return refuse('The outlet has closed meanwhile.')
  // Priced anew at each check, so dishes that sold out after they were put in the cart are
  // noticed.
  const { order: record, lines } = priceOrder(order)
  if (!lines.length) return refuse('Your cart is empty.')
  const missing = lines.find(({ itemStatus }) => itemStatus === 0)
  if (missing) return refuse(`${missing.itemName} is sold out. Please take it out of your cart.`)
  // Only orders of type 1 need an address; others pass without one.
  if (order.orderType === 1 && !record.deliveryAddressId) return refuse('Please choose a delivery address.')
  return undefined
}

/**
 * Wraps a route that needs a customer and an order of theirs. Being signed out is reported before
 * an unknown order, since without a customer no order could be matched.
 */
const withOrder = (answer: (order: Order, request: SandboxRequest) => unknown) => (request: SandboxRequest) => {
  const customer = customerOf(request)
  const order = orderOf(customer, request.fields.orderId)
  if (!customer) return signedOut
  return order ? answer(order, request) : unknown
}

const showOptions = withOrder(order => {
  const refusal = refusalOf(order)
  if (refusal) return refusal
  // The instruments under downtime are values of the net banking options above, so the two belong
  // together.
  return done({
    orderId: order.orderId,
    totalAmount: priceOrder(order).order.totalAmt,
    payment_notice: '',
    razorpay_acc: 'acc_sandbox',
    offers: [],
    payment_options: categories,
    user_po: [],
    downtime: {
      methods: [
        { payment_method: 'netbanking', payment_instrument: 'SAHY', severity: 'high' },
        { payment_method: 'netbanking', payment_instrument: 'NEEM', severity: 'low' },
      ],
    },
  })
})

const FEE = 5

/** Net banking costs a little; everything else nothing, which is the number 2. */
const convenienceFee = withOrder((order, { fields }) => {
  // The total arrives as text and must become a number before adding: "349" gives a total of
  // "354", where joining text would give "3495".
  const total = Number(priceOrder(order).order.totalAmt)
  return fields.category_id === '4' ? done({ conv_fee: String(FEE), total: String(total + FEE) }) : { status: 2 }
})

/** Orders that the provider may take money for */
const provider = kept<{ asked: Set<string> }>(() => ({ asked: new Set() }))

/**
 * Callers must have made sure that the order isn't placed yet, because a second call would move
 * the coins again.
 */
function place(order: Order, paymentMode: string) {
  // Priced once, before any coins move, so the coin amounts and the bill kept with the order
  // agree.
  const bill = priceOrder(order)
  const { order: record } = bill
  // Coins spent are taken off first, then earned ones are added: 40 spent and 15 earned leave the
  // customer with 25 fewer. Empty or zero amounts change nothing.
  if (Number(record.wallet_amount)) changeCoins(order.customer, -Number(record.wallet_amount))
  if (Number(record.cashbackvalue)) changeCoins(order.customer, Number(record.cashbackvalue))
  Object.assign(order, {
    isPlaced: true,
    bill,
    placedAt: now().getTime(),
    paymentMode,
    transactionId: paymentMode === 'COD' ? '' : `txn${order.orderId}`,
  })
}

const processPayment = withOrder((order, { fields }) => {
  // Checked again although showOptions did so, because the outlet, the dishes or the order may
  // have changed in between.
  const refusal = refusalOf(order)
  if (refusal) return refusal
  // Stored before the ways part, since the gateway's later call brings only the order's id.
  order.comments = fields.comments ?? ''
  const notes = { businessId: order.businessId, orderId: order.orderId, merchant_order_id: `m${order.orderId}` }
  if (fields.pg === 'cod') {
    place(order, 'COD')
    return done({ json: { notes } })
  }
  // Marks the order as awaiting money but doesn't place it; that is left to takePayment.
  provider.asked.add(order.orderId)
  const fee = fields.payment_category === '4' ? FEE : 0
  // In hundredths, so 349 with the fee of 5 becomes 35400. Rounding removes floating-point
  // remainders: 19.99 * 100 is slightly below 1999.
  const amount = Math.round((Number(priceOrder(order).order.totalAmt) + fee) * 100)
  // For other categories this is false, and spreading false adds no fields.
  const wallet = fields.payment_category === '1' && { method: 'wallet', wallet: 'mobipurse' }
  return done({
    key: 'key_sandbox',
    account_id: 'acc_sandbox',
    json: { amount, order_id: `p${order.orderId}`, ...wallet, notes },
  })
})

const tellStatus = withOrder(order => (order.isPlaced ? done() : refuse('We have no payment yet.')))

/** The provider tells the platform itself, so an order is placed even if the app never asks. */
function takePayment({ fields }: SandboxRequest) {
  // The provider's call names no customer, so the order is found by its id alone. It must have
  // been announced by processPayment and not be placed yet.
  const order = findOrder(fields.order)
  if (!order || order.isPlaced || !provider.asked.has(order.orderId)) return refuse('There is nothing to pay.')
  place(order, 'Online')
  return done()
}

/**
 * Browser code kept as text. It relies on base, which the gateway.js route declares around it. The
 * order's id is read from flat or nested notes, as callers may send either. Messages from other
 * windows are ignored, and the listener and frame go after the first answer, so each payment
 * reports one result: success, or an error whose reason tells closing from refusal.
 */
const gatewayScript = `
globalThis.Razorpay = class {
  listeners = {}
  on(event, listener) { this.listeners[event] = listener }
  createPayment(options) {
    const frame = document.createElement('iframe')
    const order = options['notes[orderId]'] ?? options.notes?.orderId ?? ''
    frame.title = 'Payment'
    frame.src = new URL('gateway?' + new URLSearchParams({ order, amount: options.amount ?? '' }), base)
    Object.assign(frame.style, { position: 'fixed', inset: 0, width: '100%', height: '100%', border: 0, zIndex: 99999, background: '#fff' })
    const answer = event => {
      if (event.source !== frame.contentWindow || !event.data?.payment) return
      removeEventListener('message', answer)
      frame.remove()
      const { payment } = event.data
      if (payment === 'paid') return this.listeners['payment.success']?.({ razorpay_payment_id: 'pay_' + order })
      const error = payment === 'closed'
        ? { reason: 'payment_cancelled', description: 'The payment was closed.' }
        : { reason: 'payment_failed' }
      this.listeners['payment.error']?.({ error })
    }
    addEventListener('message', answer)
    document.body.append(frame)
  }
}
`

const gatewayStyle = `
  main { text-align: center; padding-top: 90px; }
  .amount { font-size: 40px; font-weight: 700; margin: 0 0 28px; }
  button { display: block; width: 100%; margin: 0 0 12px; padding: 15px; border-radius: 12px; border: 1px solid #006630;
    font: 600 16px Figtree, system-ui, sans-serif; background: #fff; color: #006630; }
  button:first-of-type { background: #006630; color: #fff; }
`

function gatewayPage({ fields }: SandboxRequest) {
  const order = asHtml(fields.order ?? '')
  // The amount comes in hundredths, so 35400 is shown as 354. Paying waits for the post to
  // gateway/pay before the message goes to the parent, so the order is already placed when the app
  // hears of success. Refusing and closing send only the message.
  const body = `<h1>Your bank</h1><p>Order #${order}</p><p class="amount">₹${Number(fields.amount) / 100}</p>
    <button data-payment="paid">Pay</button>
    <button data-payment="refused">Refuse</button>
    <button data-payment="closed">Close</button>
    <script>
      for (const button of document.querySelectorAll('button')) button.onclick = async () => {
        const { payment } = button.dataset
        if (payment === 'paid') await fetch('gateway/pay', { method: 'POST', body: new URLSearchParams({ order: '${order.replaceAll(/\W/g, '')}' }) })
        parent.postMessage({ payment }, '*')
      }
    </script>`
  return new Content('text/html; charset=utf-8', htmlPage('Payment', body, gatewayStyle))
}

/**
 * Hands the customer's details and the order's id on to the form, so that webSuccess can find both
 * again. Missing fields become empty values.
 */
const inputs = (fields: SandboxRequest['fields']) =>
  ['orderId', 'contactMappingId', 'token', 'comments']
    .map(name => `<input type="hidden" name="${name}" value="${asHtml(fields[name] ?? '')}">`)
    .join('')

const page = (title: string, body: string) =>
  new Content('text/html; charset=utf-8', htmlPage(title, `<h1>${title}</h1>${body}`, gatewayStyle))

/** The platform's own payment page, for outlets whose orders aren't paid in the app */
function webPayment(request: SandboxRequest) {
  const order = orderOf(customerOf(request), request.fields.orderId)
  const refusal = order ? refusalOf(order) : unknown
  // Refusals are shown as a page here, because a browser opens this address and not the app's own
  // code.
  if (!order || refusal) return page('Payment', `<p>${asHtml(refusal?.msg ?? '')}</p>`)
  return page(
    'Payment',
    `<p>Order #${order.orderId}</p><p class="amount">₹${priceOrder(order).order.totalAmt}</p>
     <form method="post" action="/pay/success">${inputs(request.fields)}<button>Pay</button></form>`,
  )
}

function webSuccess(request: SandboxRequest) {
  const order = orderOf(customerOf(request), request.fields.orderId)
  // Repeats the check made when the page was opened. It also turns away a form sent twice, as the
  // order is placed by then.
  if (!order || refusalOf(order)) return page('Payment', '<p>This order can’t be paid.</p>')
  order.comments = request.fields.comments ?? ''
  place(order, 'Online')
  return page('Thank you!', '<p>Your order is on its way to the kitchen.</p>')
}

/** A bank's sign: its first letter on a colour of its own */
function logo({ params }: SandboxRequest) {
  const name = params.name ?? ''
  // The same name gives the same colour each time: the letters of "NEEM" add up to 293, times 47
  // is 13771, and the remainder by 360 is hue 91.
  const hue = [...name].reduce((sum, letter) => sum + letter.charCodeAt(0) * 47, 0) % 360
  const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><circle cx="24" cy="24" r="24" fill="hsl(${hue} 55% 42%)"/><text x="24" y="32" font-family="Figtree, sans-serif" font-size="22" font-weight="700" text-anchor="middle" fill="#fff">${asHtml(name.charAt(0).toUpperCase())}</text></svg>`
  return new Content('image/svg+xml', picture, { 'Cache-Control': 'public, max-age=86400' })
}

/** From the ways of paying to the platform's word on what was paid; and the payment provider itself. */
export const paymentRoutes: Route[] = [
  { method: 'GET', path: 'pay/initiate/2.0/json', answer: showOptions },
  { method: 'GET', path: 'pay/initiate/native', answer: webPayment },
  { method: 'POST', path: 'pay/success', answer: webSuccess },
  { method: 'GET', path: 'pay/getConvenienceCharges', answer: convenienceFee },
  { method: 'GET', path: 'pay/process', answer: processPayment },
  { method: 'GET', path: 'pay/process/app', answer: processPayment },
  { method: 'GET', path: 'client/getOrderStatus', answer: tellStatus },
  { method: 'GET', path: 'pay/insertSDKError', answer: () => done() },
  {
    method: 'POST',
    path: 'pay/chkUpiId',
    // Checks the form only: at least two word characters, dots or hyphens, then @ and at least two
    // lowercase letters. "asha@okaxis" passes, while "a@okaxis" and a missing id don't.
    answer: ({ fields }) =>
      /^[\w.-]{2,}@[a-z]{2,}$/.test(fields.upi_id ?? '') ? done() : refuse('Nobody can be reached under this UPI id.'),
  },
  {
    method: 'GET',
    path: 'client/getLastPaymentMethod/:parent/:contactMappingId',
    answer: ({ params }) =>
      sameId(params.contactMappingId, '50001') ? done({ details: { val: 'asha@okaxis' } }) : refuse('No payment yet.'),
  },
  {
    method: 'GET',
    path: 'sandbox/gateway.js',
    // Built for each request, as the origin is known only then. The enclosing function keeps base
    // out of the page's globals, while the class is set on globalThis on purpose.
    answer: ({ origin }) =>
      new Content('text/javascript', `(() => { const base = '${origin}/sandbox/'; ${gatewayScript} })()`),
  },
  { method: 'GET', path: 'sandbox/gateway', answer: gatewayPage },
  { method: 'POST', path: 'sandbox/gateway/pay', answer: takePayment },
  { method: 'GET', path: 'payments/:name.svg', answer: logo },
]
