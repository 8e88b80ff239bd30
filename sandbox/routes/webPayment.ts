import { customerOf } from '../data/state'
import { priceOrder } from '../ordering/bill'
import { orderOf } from '../ordering/orders'
import { paymentRefusal, startPayment, takePayment } from '../ordering/paying'
import { escapeHtml, htmlPage } from '../shared/htmlPage'
import { paymentStyle } from '../shared/paymentStyle'
import { Content } from '../shared/replies'
import type { SandboxRequest } from '../shared/request'
import { get, post, type Route } from '../shared/router'

const createPage = (title: string, body: string) =>
  new Content('text/html; charset=utf-8', htmlPage(title, `<h1>${title}</h1>${body}`, paymentStyle), {
    'Cache-Control': 'no-store',
  })

/** The app recognises the result by the URL of the next page. */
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

/** The form is posted to the same URL, so the query contains the order again. */
function submitPayment(request: SandboxRequest) {
  const order = orderOf(customerOf(request), request.fields.orderId)
  if (!order || request.fields.answer === 'cancel') return redirectTo('/pay/response')
  if (!paymentRefusal(order)) {
    order.comments = request.fields.comments ?? ''
    takePayment(startPayment(order))
  }
  return redirectTo(order.isPlaced ? '/pay/success' : '/pay/response')
}

/** If the app comes from another origin, it can't read this URL. So the page posts it to the app. */
const postUrlScript = `<script>parent.postMessage(JSON.stringify({ url: location.href }), '*')</script>`

/** The server's own payment page, for outlets without payment in the app. */
export const webPayment: Route[] = [
  get('pay/initiate/native', showPaymentPage),
  post('pay/initiate/native', submitPayment),
  get('pay/success', () => createPage('Thank you!', `<p>Your order is on its way to the kitchen.</p>${postUrlScript}`)),
  get('pay/response', () => createPage('Nothing was paid', `<p>Your cart is as it was.</p>${postUrlScript}`)),
]
