/*
 * Checks `JwtHelper` against signatures computed separately with Node's `createHmac`, so that an
 * error shared by `sign` and `verify` can't go unnoticed. One token, signed when the module loads,
 * serves several tests, and a last test checks the plain digest function.
 */
import { createHmac } from 'node:crypto'
import { sha256Hex } from './hashing'
import { JwtHelper } from './JwtHelper'

const key = Buffer.from('a secret of the platform').toString('base64')
const header = { alg: 'HS256', typ: 'JWT' }
const token = JwtHelper.sign(header, { parent_id: '5' }, key)

test('a token is signed with the decoded key', () => {
  // The JSON is written out because the signature covers its exact text: another key order or a
  // space would give another token.
  const signed = `${Buffer.from('{"alg":"HS256","typ":"JWT"}').toString('base64url')}.${Buffer.from('{"parent_id":"5"}').toString('base64url')}`
  const signature = createHmac('sha256', 'a secret of the platform').update(signed).digest('base64url')
  expect(token).toBe(`${signed}.${signature}`)
})

// The JSON texts are 19, 20 and 21 bytes long in UTF-8, so their Base64 would end in two, one and
// no "=". The "✓" lies beyond what `btoa` accepts and passes only because the text is turned into
// bytes first.
test.each([{ name: 'Zoë ✓' }, { name: 'Zoë ✓.' }, { name: 'Zoë ✓..' }])(
  'decoding a signed token returns %j unchanged',
  payload => {
    expect(JwtHelper.verify(JwtHelper.sign(header, payload, key), key)).toEqual({ header, payload })
  },
)

test('forged and broken tokens are refused', () => {
  const forged = token.slice(0, -2) + (token.endsWith('A') ? 'B' : 'A') + token.slice(-1)
  expect(() => JwtHelper.verify(forged, key)).toThrow('JWT verification failed: Invalid signature')
  // `decode` computes no signature, so the untouched header and payload are still read.
  expect(JwtHelper.decode(forged)).toEqual({ header, payload: { parent_id: '5' } })
  // Two pieces fail in `splitToken`, before the key is used.
  expect(() => JwtHelper.verify('a.b', key)).toThrow('JWT verification failed: Invalid JWT format')
  expect(() => JwtHelper.decode('a.b.c.d')).toThrow('JWT decoding failed: Invalid JWT format')
})

test('signing without a key fails', () => {
  // Only the prefix from `withNote` is compared; the cause behind it may change its wording.
  expect(() => JwtHelper.sign(header, {}, '')).toThrow('JWT signing failed: ')
})

test('digests are computed from the UTF-8 bytes', () => {
  expect(sha256Hex('abc')).toBe('ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad')
})
