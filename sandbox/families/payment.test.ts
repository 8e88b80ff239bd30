/*
 * Follows orders from cart to payment and delivery, through the same requests that the app sends.
 * The helpers add a customer's id and token to each call, with Asha as the default, and the
 * control calls change the clock and records in between. Cash places an order in one step; an
 * online order needs pay/process first and the gateway after it.
 */
import { openSandbox } from '../testSandbox'

const { get, post, control } = openSandbox()

const asha = { contactMappingId: '50001', token: 'sandbox-token-0001' }
const farhan = { contactMappingId: '50002', token: 'sandbox-token-0002' }
const newcomer = { contactMappingId: '50003', token: 'sandbox-token-0003' }
const items = [{ itemId: '2201', parentItemId: '0', qty: '1', subItems: [] }]

/**
 * The fields are spread last, so a test can override the customer's own values.
 */
const ask = (path: string, fields: Record<string, string>, who = asha) =>
  get(`${path}?${new URLSearchParams({ ...who, ...fields })}`)
const cart = (fields: Record<string, string>, who = asha) =>
  post('client/cart', { businessId: '421', ...who, ...fields })

/**
 * Returns the id as text, because later replies are compared with it as a string.
 */
async function fillCart(orderType = '1', who = asha): Promise<string> {
  const { rows } = await cart({ action: 'add', orderType, cart: JSON.stringify({ items }) }, who)
  return String(rows.orderDetails[0].orderId)
}
const view = async (orderId: string) => (await cart({ action: 'view', orderId })).rows.orderDetails[0]
const payCash = (orderId: string, who = asha) => ask('pay/process', { orderId, pg: 'cod' }, who)
const payAtGateway = (order: string) => post('sandbox/gateway/pay', { order })
const runningOrders = async () =>
  (await get(`client/getFeedPersonalData/45/421/50001/9876543210?token=${asha.token}`)).active_orders

// A fixed evening hour makes opening hours and delivery steps independent of the real time.
beforeEach(() => control('clock', { at: '2026-12-22T19:00:00+05:30' }))

test('cash places an order at once, only once, and empties the cart', async () => {
  const orderId = await fillCart()
  expect(await ask('pay/initiate/2.0/json', { orderId })).toMatchObject({ status: 1, orderId })
  // Asking for the ways to pay must not place the order.
  expect(await ask('client/getOrderStatus', { orderId })).toMatchObject({ status: 0 })
  expect(await payCash(orderId)).toMatchObject({ status: 1, json: { notes: { orderId } } })
  expect(await ask('client/getOrderStatus', { orderId })).toMatchObject({ status: 1 })
  expect(await payCash(orderId)).toMatchObject({ status: 0, msg: 'This order is paid already.' })
  // No items are sent, so this can only be refused if the paid order has left nothing in the cart.
  expect(await cart({ action: 'add', orderType: '1', cart: '{"items":[]}' })).toMatchObject({ status: 0 })
})

test('an online order is placed by the payment, which needs the platform’s word first', async () => {
  const orderId = await fillCart()
  // The gateway refuses an order for which pay/process hasn't been called yet.
  expect(await payAtGateway(orderId)).toMatchObject({ status: 0 })
  expect(await ask('client/getOrderStatus', { orderId })).toMatchObject({ status: 0 })

  const { totalAmount } = await ask('pay/initiate/2.0/json', { orderId })
  const fee = await ask('pay/getConvenienceCharges', { orderId, category_id: '4' })
  const { json } = await ask('pay/process', { orderId, payment_category: '4', payment_option: '41' })
  // The amount is in hundredths and includes the fee for category 4: a fee.total of "205" must
  // give 20500.
  expect(json.amount).toBe(Math.round(Number(fee.total) * 100))
  expect(json.amount).toBeGreaterThan(Number(totalAmount) * 100)
  // Calling pay/process only announces the payment, so the order is still open here.
  expect(await ask('client/getOrderStatus', { orderId })).toMatchObject({ status: 0 })

  expect(await payAtGateway(orderId)).toMatchObject({ status: 1 })
  // Nobody has asked for the status since: paying again is refused all the same.
  expect(await payCash(orderId)).toMatchObject({ status: 0, msg: 'This order is paid already.' })
  expect(await ask('client/getOrderStatus', { orderId })).toMatchObject({ status: 1 })
  expect(await view(orderId)).toMatchObject({ paymentMode: 'Online', deliveryStatus: '0' })
})

test('what can’t be brought or made is not paid for', async () => {
  const orderId = await fillCart()
  // Farhan is signed in, but the order is Asha's, so it isn't found for him.
  expect(await payCash(orderId, farhan)).toMatchObject({ status: 0 })

  await control('record', { outlet: '421', set: { onlineOrders: '0' } })
  expect(await payCash(orderId)).toMatchObject({ status: 0, msg: expect.stringContaining('closed') })
  // Each record is put back, so that the next refusal has a cause of its own and the last payment
  // can succeed.
  await control('record', { outlet: '421', set: { onlineOrders: '1' } })

  await control('record', { item: '2201', set: { status: '-1' } })
  expect(await payCash(orderId)).toMatchObject({ status: 0, msg: expect.stringContaining('sold out') })
  await control('record', { item: '2201', set: { status: '1' } })

  // An order of type 1 needs a delivery address, which this customer lacks.
  const homeless = await fillCart('1', newcomer)
  expect(await payCash(homeless, newcomer)).toMatchObject({ status: 0, msg: expect.stringContaining('address') })
  // The same order goes through once the obstacles are gone: refused attempts leave it payable.
  expect(await payCash(orderId)).toMatchObject({ status: 1 })
})

test('a delivery goes through its steps, with rider and code before it leaves', async () => {
  const orderId = await fillCart()
  // A filled cart is not a running order before it is paid.
  expect(await runningOrders()).toEqual([])
  await payCash(orderId)
  expect(await view(orderId)).toMatchObject({ deliveryStatus: '0', acceptedTime: '', riderName: '' })
  expect(await ask('client/getDeliveryOTP', { orderId })).toMatchObject({ status: 0 })

  const seen: string[] = []
  // The counter runs over quarter minutes, so 32 rounds cover 8 minutes. Such small steps keep a
  // short status from being skipped.
  for (let minute = 0; minute < 32; minute++) {
    const { deliveryStatus, riderName, deliveryOTP } = await view(orderId)
    // Only changes are recorded, so the final comparison also proves the order of the steps and
    // that none comes back.
    if (seen.at(-1) !== deliveryStatus) seen.push(deliveryStatus)
    if (deliveryStatus === '7' || deliveryStatus === '2') {
      expect(riderName).not.toBe('')
      expect(await ask('client/getDeliveryOTP', { orderId })).toMatchObject({ status: 1, otp: deliveryOTP })
      // The match on an array checks its length too, so this must be the only running order.
      expect(await runningOrders()).toMatchObject([{ orderId, deliveryStatus, deliveryOTP }])
    }
    await control('clock', { minutes: 0.25 })
  }
  expect(seen).toEqual(['0', '1', '7', '2', '3'])
  expect(await runningOrders()).toEqual([])
})

test('past orders: the newest first, and only one’s own', async () => {
  const list = async (who = asha, page = '1') =>
    (await ask('pay/getOrderInfo', { action: 'close_order', page }, who)).rows.map(({ id }: { id: string }) => id)
  const former = await list()
  expect(former.length).toBeGreaterThan(1)
  const orderId = await fillCart('2')
  // The new cart must stay out of the list until it is paid.
  expect(await list()).toEqual(former)
  await payCash(orderId)
  expect(await list()).toEqual([orderId, ...former])
  // The second page is empty because everything fits on the first.
  expect(await list(asha, '2')).toEqual([])
  expect(await list(farhan)).toEqual([])
})
