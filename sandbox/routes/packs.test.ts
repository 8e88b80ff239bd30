/*
 * Walks a pack through the sandbox's routes from cart to ownership, and checks which packs count
 * as active as the clock moves on. The first test needs its exact order of calls: the cart gives
 * the `orderId`, `process` opens a payment for it, and the gateway call settles that payment by
 * its own id, `json.order_id`.
 */
import { openSandbox } from '../testSandbox'

const { post, control } = openSandbox()
const asha = { contactMappingId: '50001', token: 'sandbox-token-0001', businessId: '421' }
const ask = (name: string, fields: Record<string, string> = {}) =>
  post(`PackageConfiguration/${name}`, { ...asha, ...fields })
const ownPacks = async (action = '') =>
  (await ask('myPacks', { action })).itemDetails.map(({ mapId }: { mapId: string }) => mapId)

test('packs belong to the customer once they are paid for, and their cart is empty then', async () => {
  const { packOrderId } = await ask('packageCart', { packId: '7403' })
  const cart = await ask('getCartItems')
  expect(cart).toMatchObject({ itemDetails: [{ mapId: packOrderId, quantity: '3' }], validation: { status: 1 } })
  const { orderId, total } = cart.orderSummary
  expect(await ask('getPayment', { orderId })).toMatchObject({ status: 1, totalAmount: total })
  expect(await ask('process', { orderId, pg: 'cod' })).toMatchObject({ status: 0 })
  const { json } = await ask('process', { orderId, payment_category: '1', payment_option: '12' })
  expect(await ownPacks()).not.toContain(packOrderId)

  // A pack that is added while the bank's page is open is neither paid for nor handed over.
  await ask('packageCart', { packId: '7504' })
  expect(await post('sandbox/gateway/pay', { payment: json.order_id })).toMatchObject({ status: 1 })
  expect(await post('sandbox/gateway/pay', { payment: json.order_id })).toMatchObject({ status: 0 })
  expect(await ask('checkOrderPaymentStatus', { orderId })).toMatchObject({ status: 1 })
  // Ids above 7400 leave out the packs that asha starts with, 7301 to 7306, so just the one paid
  // for here may remain.
  expect((await ownPacks()).filter((id: string) => Number(id) > 7400)).toEqual([packOrderId])
  expect(await ask('getCartItems')).toEqual({ status: 1, itemDetails: [] })
})

test('packs that are used up or expired are not active', async () => {
  expect(await ownPacks()).toEqual(['7301', '7304', '7302', '7303', '7305', '7306'])
  expect(await ownPacks('active')).toEqual(['7301', '7304', '7302', '7306'])
  await control('clock', { minutes: 24 * 60 })
  // One day later 7302 has run out too, while 7303 and 7305 were inactive from the start.
  expect(await ownPacks('active')).toEqual(['7301', '7304', '7306'])
})
