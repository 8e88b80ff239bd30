import { customers } from './customers'
import { customerOf, state } from './state'

const [asha, farhan] = customers
const signedIn = (token: string | undefined, contactMappingId = '') =>
  customerOf({ headers: { token: token ?? '' }, fields: { contactMappingId }, params: {} })

test('a request speaks for the customer whose token it bears, and for nobody else', () => {
  expect(signedIn(asha!.token)?.name).toBe(asha!.name)
  expect(signedIn(asha!.token, String(asha!.contactMappingId))?.name).toBe(asha!.name)
  expect(signedIn(farhan!.token, String(asha!.contactMappingId))).toBeUndefined()
  expect(signedIn('', String(asha!.contactMappingId))).toBeUndefined()
  delete state.customers[0]!.token
  expect(signedIn('')).toBeUndefined()
})
