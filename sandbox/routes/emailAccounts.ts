import { findCustomer, state } from '../data/state'
import { resettable } from '../shared/resettable'
import { forgetCode, lastCode, mailCode } from '../shared/messages'
import { done } from '../shared/replies'
import type { SandboxRequest } from '../shared/request'
import { post, type Route } from '../shared/router'
import { isEmail, isMobile, createAccount } from './account'

type Applicant = { phone: string; first_name: string; last_name: string }
/** Sign-ups that wait for their code, by e-mail address. Passwords are checked but not stored. */
const pending = resettable(() => ({ applicants: new Map<string, Applicant>() }))

/** These endpoints send the reason of a refusal as `error`. */
const refuse = (error: string) => ({ status: 0, error })
const isKnown = (email: string) => state.customers.some(customer => customer.email === email)

function register({ fields }: SandboxRequest) {
  const { email = '', phone = '', first_name = '', last_name = '', password = '' } = fields
  if (!isEmail(email)) return refuse('Please enter a valid e-mail address.')
  if (!isMobile(phone)) return refuse('Please enter a valid 10-digit mobile number.')
  if (password.length < 6) return refuse('Please choose a password of six characters or more.')
  if (isKnown(email) || findCustomer(phone)) return refuse('You have an account already. Please log in with it.')
  pending.applicants.set(email, { phone, first_name, last_name })
  mailCode(email)
  return done({ msg: `We have sent a code to ${email}.` })
}

function validate({ fields: { otpEmail = '' }, fieldList: sent }: SandboxRequest) {
  const applicant = pending.applicants.get(otpEmail)
  if (!applicant) return refuse('Please sign up again.')
  // The digits come as four fields with the same name.
  const digits = sent.filter(([name]) => name === 'codeBox1').map(([, digit]) => digit)
  const isRight = digits.join('') === lastCode(otpEmail)
  // Only one try for each code: four digits are easy to guess.
  pending.applicants.delete(otpEmail)
  forgetCode(otpEmail)
  if (!isRight) return refuse('This code is not right. Please sign up again.')
  const { first_name, last_name, phone } = applicant
  const customer = createAccount(phone)
  Object.assign(customer, { name: `${first_name} ${last_name}`.trim(), first_name, last_name, email: otpEmail })
  const { locked: _ours, ...userdata } = customer
  return done({ userdata })
}

/** The older accounts with e-mail address and password. */
export const emailAccountRoutes: Route[] = [
  post('api/register', register),
  post('Auth/otpValidate', validate),
  post('forgotPassword/request', ({ fields: { email = '' } }) =>
    // Unknown addresses get the same reply, so that the reply doesn't reveal who has an account.
    isEmail(email)
      ? done({ msg: `We have sent an e-mail to ${email}.` })
      : refuse('Please enter a valid e-mail address.'),
  ),
]
