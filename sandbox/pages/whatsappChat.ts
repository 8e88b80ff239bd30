import { customers } from '../data/customers'
import { escapeHtml, htmlPage } from '../shared/htmlPage'
import { createSignInToken } from '../shared/messages'
import { Content } from '../shared/replies'
import type { SandboxRequest } from '../shared/request'
import { get, type Route } from '../shared/router'

export const WHATSAPP_NUMBER = '919800045500'
export const SIGN_IN_TEXT = 'Hi Brivola, please log me in'
const asksForSignIn = /\b(log|sign)\b.*\bin\b/i

const style = `
  body { background: #e9e2d8; }
  h1 { font-size: 18px; background: #006630; color: #fff; margin: -28px -20px 20px; padding: 16px 20px; }
  .said { background: #d8f5c9; margin: 0 0 12px auto; } .answer { background: #fff; }
  .said, .answer { width: fit-content; max-width: 80%; padding: 10px 14px; border-radius: 12px; overflow-wrap: anywhere; }
  form { display: grid; gap: 10px; margin-top: 24px; }
  input, textarea, button { font: inherit; padding: 10px 12px; border: 1px solid #c4c8c7; border-radius: 10px; }
  button { background: #006630; border-color: #006630; color: #fff; }
`

/** Shows a chat as on the customer's phone. The page can't know the phone number, so it asks for it. */
function showChat({ params, fields, origin }: SandboxRequest): Content {
  const { number = '' } = params
  const { text = '', from } = fields
  const mobile = from?.replace(/\D/g, '').slice(-10)
  const isSent = mobile?.length === 10 && text !== ''
  const link = isSent && number === WHATSAPP_NUMBER && asksForSignIn.test(text) && createSignInLink(mobile, origin)
  const body = isSent
    ? `<p class="said">${escapeHtml(text)}</p>
       ${link ? `<p class="answer">Welcome back! Open this link to log in:<br><a href="${link}">${link}</a></p>` : ''}`
    : `<form>
         <label>Your number <input name="from" inputmode="tel" value="${customers[0]!.phone}"></label>
         <textarea name="text" rows="3" aria-label="Message">${escapeHtml(text)}</textarea>
         <button>Send</button>
       </form>`
  const title = number === WHATSAPP_NUMBER ? 'Brivola' : number ? `+${number}` : 'New message'
  return new Content('text/html; charset=utf-8', htmlPage(title, `<h1>${escapeHtml(title)}</h1>${body}`, style))
}

const createSignInLink = (mobile: string, origin: string) =>
  escapeHtml(`${origin}/wb_login/${createSignInToken(mobile)}`)

export const whatsappChat: Route[] = [get('sandbox/whatsapp/:number', showChat)]
