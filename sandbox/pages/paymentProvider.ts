import { decimal } from '../../App/records/readers'
import { findPayment, takePayment } from '../ordering/paying'
import { escapeHtml, htmlPage } from '../shared/htmlPage'
import { paymentStyle } from '../shared/paymentStyle'
import { Content, done, refuse } from '../shared/replies'
import type { SandboxRequest } from '../shared/request'
import { get, post, type Route } from '../shared/router'

/** The provider's script. Only the payment's id goes into the URL: the other options include the card number. */
const createScript = (base: string) => `(() => {
globalThis.Razorpay = class {
  listeners = {}
  on(event, listener) { this.listeners[event] = listener }
  /** Opens the bank's page: for UPI in a frame, for all other methods in a window. Without an order, it refuses. */
  createPayment({ order_id, method }) {
    if (!order_id) return setTimeout(() => this.listeners['payment.error']?.({ error: { reason: 'payment_failed' } }))
    const address = '${base}gateway?' + new URLSearchParams({ payment: order_id })
    const page = method === 'upi' ? this.frame(address) : this.window(address)
    const end = payment => {
      removeEventListener('message', answer)
      clearInterval(watch)
      page?.close()
      if (payment === 'paid') return this.listeners['payment.success']?.({ razorpay_payment_id: order_id })
      const error = payment === 'closed'
        ? { reason: 'payment_cancelled', description: 'The payment was closed.' }
        : { reason: 'payment_failed' }
      this.listeners['payment.error']?.({ error })
    }
    const answer = event => event.source === page?.source && event.data?.payment && end(event.data.payment)
    addEventListener('message', answer)
    const watch = setInterval(() => page?.source?.closed !== false && end(page ? 'closed' : 'blocked'), 500)
  }
  window(address) {
    const source = open(address, '_blank', 'popup')
    return source && { source, close: () => source.close() }
  }
  frame(address) {
    const frame = document.createElement('iframe')
    frame.title = 'Payment'
    frame.src = address
    Object.assign(frame.style, { position: 'fixed', inset: 0, width: '100%', height: '100%', border: 0, zIndex: 99999, background: '#fff' })
    document.body.append(frame)
    return { source: frame.contentWindow, close: () => frame.remove() }
  }
}
})()`

function showBankPage({ fields }: SandboxRequest) {
  const payment = findPayment(fields.payment)
  const body = payment
    ? `<h1>Your bank</h1><p>Order #${payment.orderId}</p>
       <p class="amount">₹${decimal(payment.bill.order.totalAmt)}</p>
       <button data-payment="paid">Pay</button>
       <button data-payment="refused">Refuse</button>`
    : '<h1>Your bank</h1><p>There is nothing to pay.</p>'
  const closeButton = `<button data-payment="closed">Close</button>
    <script>
      for (const button of document.querySelectorAll('button')) button.onclick = async () => {
        let { payment } = button.dataset
        if (payment === 'paid') {
          const body = new URLSearchParams({ payment: ${JSON.stringify(payment?.id ?? '')} })
          const { status } = await (await fetch('gateway/pay', { method: 'POST', body })).json()
          if (status !== 1) payment = 'refused'
        }
        (opener ?? parent).postMessage({ payment }, '*')
      }
    </script>`
  return new Content('text/html; charset=utf-8', htmlPage('Payment', body + closeButton, paymentStyle), {
    'Cache-Control': 'no-store',
  })
}

/** Draws the logo of a bank or wallet: its first letter on a colour of its own. */
function drawLogo({ params }: SandboxRequest) {
  const name = params.name ?? ''
  const hue = [...name].reduce((sum, letter) => sum + letter.charCodeAt(0) * 47, 0) % 360
  const logo = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 48 48"><circle cx="24" cy="24" r="24" fill="hsl(${hue} 55% 42%)"/><text x="24" y="32" font-family="Figtree, sans-serif" font-size="22" font-weight="700" text-anchor="middle" fill="#fff">${escapeHtml(name.charAt(0).toUpperCase())}</text></svg>`
  return new Content('image/svg+xml', logo, { 'Cache-Control': 'public, max-age=86400' })
}

/** The payment provider. It reports payments to the server itself, so an order is placed even if the app never asks. */
export const paymentProvider: Route[] = [
  get(
    'sandbox/gateway.js',
    ({ origin }) => new Content('text/javascript; charset=utf-8', createScript(`${origin}/sandbox/`)),
  ),
  get('sandbox/gateway', showBankPage),
  post('sandbox/gateway/pay', ({ fields }) => {
    const payment = findPayment(fields.payment)
    return payment && takePayment(payment) ? done() : refuse('There is nothing to pay.')
  }),
  get('payments/:name.svg', drawLogo),
]
