import { createHash, createHmac } from 'node:crypto'
import { sandboxSettings } from '../settings'
import type { SandboxRequest } from './request'

const secrets = sandboxSettings('')

const sha256 = (text: string) => createHash('sha256').update(text).digest('hex')

/** Returns true if the header holds the digest of the text, in upper or lower case. */
const isSignedWith = (request: SandboxRequest, header: string, text: string) =>
  request.headers[header]?.toLowerCase() === sha256(text)

export const isSignedLogin = (request: SandboxRequest, mobile = '') =>
  isSignedWith(request, 'token', mobile + secrets.salt_key)

export const isSignedTruecaller = (request: SandboxRequest) =>
  isSignedWith(request, 'token', secrets.clientID + secrets.truecaller_salt_key)

export const isSignedSuggestions = (request: SandboxRequest) =>
  isSignedWith(request, 'token', `${request.fields.businessId}-${request.fields.itemId}-5${secrets.SUGGESTIONS_SALT}`)

/** The app signs with its current outlet, which may differ from the requested one. Any known outlet is accepted. */
export const isSignedFilterList = (request: SandboxRequest, outletIds: string[]) =>
  outletIds.some(id => isSignedWith(request, 'token', id + secrets.FILTER_LIST_SALT))

export const isSignedDistance = (request: SandboxRequest) =>
  isSignedWith(request, 'key', `${request.fields.lat}-${request.fields.lng}-${secrets.DISTANCE_SALT}`)

/** Checks the HS256 token of the request for WhatsApp sign-in. */
export function isSignedWhatsappCheck(request: SandboxRequest): boolean {
  const [head = '', payload = '', signature = ''] = (request.headers.authorization ?? '')
    .replace('Bearer ', '')
    .split('.')
  const key = Buffer.from(secrets.jwt_secret_key.trim(), 'base64')
  if (signature !== createHmac('sha256', key).update(`${head}.${payload}`).digest('base64url')) return false
  return JSON.parse(Buffer.from(payload, 'base64url').toString()).parent_id === '5'
}
