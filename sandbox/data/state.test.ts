/*
 * Checks that `customerOf` goes by the token, and that an id can only narrow the match.
 */
import { customers } from './customers'
import { customerOf, state } from './state'

const [asha, farhan] = customers
const signedIn = (token: string | undefined, contactMappingId = '') =>
  customerOf({ headers: { token: token ?? '' }, fields: { contactMappingId }, params: {} })

test('a request belongs to the customer of its token, and is refused for another customer’s id', () => {
  expect(signedIn(asha!.token)?.name).toBe(asha!.name)
  expect(signedIn(asha!.token, String(asha!.contactMappingId))?.name).toBe(asha!.name)
  expect(signedIn(farhan!.token, String(asha!.contactMappingId))).toBeUndefined()
  expect(signedIn('', String(asha!.contactMappingId))).toBeUndefined()
  // Without a token the customer must not match a request that has none either. This changes the
  // shared state, so it comes last.
  delete state.customers[0]!.token
  expect(signedIn('')).toBeUndefined()
})
