import { customerOf } from '../data/state'
import { priceOrder } from '../ordering/bill'
import { orderOf } from '../ordering/orders'
import { paymentRefusal, startPayment, takePayment } from '../ordering/paying'
import { escapeHtml, htmlPage } from '../shared/htmlPage'
import { paymentStyle } from '../shared/paymentStyle'
import { Content } from '../shared/replies'
import type { SandboxRequest } from '../shared/request'
import type { Route } from '../shared/router'

const createPage = (title: string, body: string) =>
  new Content('text/html; charset=utf-8', htmlPage(title, `<h1>${title}</h1>${body}`, paymentStyle), {
    'Cache-Control': 'no-store',
  })

/** The next page has an address of its own, by which the app knows how the payment has ended. */
const redirectTo = (path: string) => new Content('text/plain', '', { Location: path }, 303)

function showPaymentPage(request: SandboxRequest) {
  const order = orderOf(customerOf(request), request.fields.orderId)
  const refusal = order ? paymentRefusal(order) : 'We can’t find this order.'
  if (!order || refusal) return createPage('Payment', `<p>${escapeHtml(refusal!)}</p>`)
  return createPage(
    'Payment',
    `<p>Order #${order.orderId}</p><p class="amount">₹${priceOrder(order).order.totalAmt}</p>
     <form method="post"><button>Pay</button><button name="answer" value="cancel">Cancel</button></form>`,
  )
}

/** The form comes back to the address that it stands at, so the query names the order again. */
function submitPayment(request: SandboxRequest) {
  const order = orderOf(customerOf(request), request.fields.orderId)
  if (!order || request.fields.answer === 'cancel') return redirectTo('/pay/response')
  if (!paymentRefusal(order)) {
    order.comments = request.fields.comments ?? ''
    takePayment(startPayment(order))
  }
  return redirectTo(order.isPlaced ? '/pay/success' : '/pay/response')
}

/** An app whose page stands on another host can't read this address, so the page tells it. */
const postUrlScript = `<script>parent.postMessage(JSON.stringify({ url: location.href }), '*')</script>`

/** The platform's own payment page, for outlets whose orders aren't paid in the app. */
export const webPayment: Route[] = [
  { method: 'GET', path: 'pay/initiate/native', handle: showPaymentPage },
  { method: 'POST', path: 'pay/initiate/native', handle: submitPayment },
  {
    method: 'GET',
    path: 'pay/success',
    handle: () => createPage('Thank you!', `<p>Your order is on its way to the kitchen.</p>${postUrlScript}`),
  },
  {
    method: 'GET',
    path: 'pay/response',
    handle: () => createPage('Nothing was paid', `<p>Your cart is as it was.</p>${postUrlScript}`),
  },
]
