import { randomBytes } from 'node:crypto'
import { type Customer, newCustomer } from '../data/customers'
import { findCustomer, forCustomer, state } from '../data/state'
import { welcomeFriend } from '../ordering/referral'
import { SIGN_IN_TEXT, WHATSAPP_NUMBER } from '../pages/whatsappChat'
import { sandboxSettings } from '../settings'
import { now } from '../shared/clock'
import { checkCode, requestCode } from '../shared/codeChecks'
import { resettable } from '../shared/resettable'
import { lastCode, redeemSignInToken } from '../shared/messages'
import { sendPush } from '../shared/push'
import { done, refuse } from '../shared/replies'
import type { SandboxRequest } from '../shared/request'
import { get, post, type Route } from '../shared/router'
import { isSignedLogin, isSignedTruecaller, isSignedWhatsappCheck } from '../shared/signatures'

const DELETION_DELAY_MS = 30 * 24 * 3600_000

const accounts = resettable(() => ({
  lastNumber: state.customers.length,
  /** When a customer requested the deletion, by phone number */
  deletionRequests: new Map<string, number>(),
}))

const notSigned = refuse('This request is not signed.')
const lockedNumber = refuse(
  'Your number has been locked. Please reach out to our customer support for further assistance.',
)

export const isMobile = (number: string) => /^[6-9]\d{9}$/.test(number)

function sendSignInCode(request: SandboxRequest) {
  const { mobile = '' } = request.params
  if (!isSignedLogin(request, mobile)) return notSigned
  if (!isMobile(mobile)) return refuse('Please enter a valid 10-digit mobile number.')
  if (findCustomer(mobile)?.locked) return lockedNumber
  return requestCode(mobile, 'sign in') ?? done({ msg: `We have sent a code to ${mobile}.` })
}

/** Returns the customer's record, as every kind of sign-in does. A new number gets a new account. */
function signIn(mobile: string) {
  const customer = accountOf(mobile) ?? createAccount(mobile)
  if (customer.locked) return lockedNumber
  accounts.deletionRequests.delete(mobile)
  customer.token ||= `sandbox-token-${randomBytes(8).toString('hex')}`
  const { locked: _ours, ...rows } = customer
  customer.newUser = 0
  return done({ rows })
}

/** A customer who signs in within 30 days keeps the account. */
function accountOf(mobile: string): Customer | undefined {
  const customer = findCustomer(mobile)
  const requestedAt = accounts.deletionRequests.get(mobile)
  if (!customer || requestedAt === undefined || now().getTime() < requestedAt + DELETION_DELAY_MS) return customer
  state.customers.splice(state.customers.indexOf(customer), 1)
  return undefined
}

export function createAccount(mobile: string): Customer {
  const customer = newCustomer(mobile, ++accounts.lastNumber)
  state.customers.push(customer)
  return customer
}

/** The sandbox can't reach Truecaller, so it accepts codes that contain the number: sandbox-9876543210. */
function signInByTruecaller(request: SandboxRequest) {
  const { client_id, authorization_code = '', code_verifier } = request.fields
  if (!isSignedTruecaller(request) || client_id !== sandboxSettings('').clientID) return notSigned
  const mobile = /^sandbox-(\d{10})$/.exec(authorization_code)?.[1]
  return mobile && code_verifier
    ? signIn(mobile)
    : refuse('Truecaller could not confirm your number. Please log in with your phone number.')
}

function signInByWhatsapp({ fields }: SandboxRequest) {
  const mobile = redeemSignInToken(fields.token ?? '')
  return mobile ? signIn(mobile) : refuse('This login link has been used or is not valid. Please ask for a new one.')
}

export const isEmail = (text: string) => /^[^\s@]+@[^\s@]+\.[^\s@.]+$/.test(text)

/** Each form sends only its own fields, so the others stay unchanged. */
const updateProfile = forCustomer((customer, { fields }) => {
  const { name = '', email = '', gender, married, dob, anniversary } = fields
  if (!name.trim()) return refuse('Please enter your name.')
  if (email && !isEmail(email)) return refuse('Please enter a valid e-mail address.')
  Object.assign(customer, { name: name.trim(), email })
  if (gender !== undefined) customer.gender = gender
  if (married !== undefined) customer.married = married
  if (dob !== undefined) customer.dob = padDate(dob)
  if (anniversary !== undefined) customer.anniversary = padDate(anniversary)
  welcomeFriend(customer, fields.referralCode)
  return done({ msg: 'Your profile has been saved.' })
})

/** The app sends days and months as typed, like 1990-5-3. */
function padDate(typed: string): string {
  const [year, month, day] = typed.split('-')
  return year && month && day ? `${year}-${month.padStart(2, '0')}-${day.padStart(2, '0')}` : '0000-00-00'
}

const requestDeletion = forCustomer(customer => {
  const refusal = requestCode(customer.phone, 'delete account')
  if (refusal) return refusal
  const message = `Use #${lastCode(customer.phone)}# to delete your account.`
  sendPush({ tg: 'account_delete', title: 'Delete my account', message }, customer.phone)
  return done({ msg: `We have sent a code to ${customer.phone}.` })
})

const confirmDeletion = forCustomer((customer, { fields }) => {
  const refusal = checkCode(customer.phone, fields.otp ?? '', 'delete account')
  if (refusal) return refusal
  accounts.deletionRequests.set(customer.phone, now().getTime())
  customer.token = ''
  return done({ msg: 'Your account will be deleted in 30 days.' })
})

/** Sign-in, profile and account deletion. */
export const accountRoutes: Route[] = [
  get('client/login_v2/:mobile/:parent', sendSignInCode),
  get(
    'client/validateMobileByOTP/:mobile/:otp/:parent',
    ({ params: { mobile = '', otp = '' } }) => checkCode(mobile, otp, 'sign in') ?? signIn(mobile),
  ),
  post('crm_api/check/whatsapp/login', request =>
    isSignedWhatsappCheck(request) ? done({ whatspp_number: WHATSAPP_NUMBER, text: SIGN_IN_TEXT }) : notSigned,
  ),
  post('client/verifyWabaLogin', signInByWhatsapp),
  post('truecaller/oAuthCheck', signInByTruecaller),
  post('client/updateProfile', updateProfile),
  get('client/deleteAccountRequest', requestDeletion),
  get('client/confirmDeleteAccountOTP', confirmDeletion),
]
