/*
 * Follows orders from the cart to delivery, refund, rating and reorder, using requests to a
 * sandbox whose clock the tests move by hand. Each test starts at the same time of day, places its
 * own order and then steps the clock forward, so the statuses and times it expects are exact. Some
 * tests also set an order's record directly, to reach states that the clock alone doesn't bring.
 */
import { get as listen } from 'node:http'
import { openSandbox } from '../testSandbox'

const { get, post, control, port } = openSandbox()

/**
 * Each test customer is an id with its matching token. The helpers below send the first one unless
 * told otherwise.
 */
const asha = { contactMappingId: '50001', token: 'sandbox-token-0001' }
const farhan = { contactMappingId: '50002', token: 'sandbox-token-0002' }
const items = [{ itemId: '2201', parentItemId: '0', qty: '1', subItems: [] }]

/**
 * The fields come after the customer's, so a test could override the id or token.
 */
const ask = (path: string, fields: Record<string, string>, who = asha) =>
  get(`${path}?${new URLSearchParams({ ...who, ...fields })}`)
const cart = (fields: Record<string, string>) => post('client/cart', { businessId: '421', ...asha, ...fields })
/**
 * Reads the order through the cart's view action, which also works once the order is placed.
 */
const view = async (orderId: string) => (await cart({ action: 'view', orderId, orderType: '' })).rows.orderDetails[0]
const rider = (orderId: string) => ask('client/getOrderRiderTracking', { orderId })

/**
 * Adds the items, sets a slot if one is given, then pays. The id comes from the first reply, so
 * the steps can't be swapped. With 'cod' the order is placed by pay/process alone; an empty pg
 * needs the extra payment below.
 */
async function placeOrder(orderType = '1', slotTime = '', pg = 'cod'): Promise<string> {
  const { rows } = await cart({ action: 'add', orderType, cart: JSON.stringify({ items }) })
  const { orderId } = rows.orderDetails[0]
  if (slotTime) await ask('client/setSlot', { orderId, slotDate: '2026-12-22', slotTime })
  const { json } = await ask('pay/process', { orderId, pg, payment_category: pg ? '' : '2' })
  // The payment is known by the order_id in the gateway data, not by the orderId of the cart.
  if (!pg) await post('sandbox/gateway/pay', { payment: json.order_id })
  return orderId
}

// Puts the clock back after tests that moved it. Expected times such as '2026-12-22 19:00:00'
// depend on this start.
beforeEach(() => control('clock', { at: '2026-12-22T19:00:00+05:30' }))

test('a delivery goes through all steps, and has its rider and code before it leaves', async () => {
  const orderId = await placeOrder()
  expect(await view(orderId)).toMatchObject({ deliveryStatus: '0', acceptedTime: '', riderName: '' })
  expect(await ask('client/getDeliveryOTP', { orderId })).toMatchObject({ status: 0 })

  const seen: string[] = []
  // Thirty-two steps of a quarter minute make 8 minutes, and the last look is at 7.75 minutes.
  // Smaller steps than the shortest status are needed, or one would be missed.
  for (let quarter = 0; quarter < 32; quarter++) {
    const { deliveryStatus, riderName, deliveryOTP } = await view(orderId)
    // Notes a status only when it changes. One that came back later would be listed twice and fail
    // the comparison.
    if (seen.at(-1) !== deliveryStatus) seen.push(deliveryStatus)
    if (deliveryStatus === '7' || deliveryStatus === '2') {
      expect(riderName).not.toBe('')
      expect(await ask('client/getDeliveryOTP', { orderId })).toMatchObject({ status: 1, otp: deliveryOTP })
    }
    await control('clock', { minutes: 0.25 })
  }
  // The steps don't follow the numbers: '7' comes between '1' and '2'.
  expect(seen).toEqual(['0', '1', '7', '2', '3'])
})

test('the rider approaches the address until the order is delivered', async () => {
  const orderId = await placeOrder()
  expect(await rider(orderId)).toMatchObject({ deatils: [], est_time: 0 })
  await control('clock', { minutes: 1.4 })
  // At 1.4 minutes a rider is assigned but has no position yet, which shows as 0. The estimate is
  // now a string, while it was the number 0 before.
  expect(await rider(orderId)).toMatchObject({ deatils: [{ deliveryStatus: '7', riderLat: 0 }], est_time: '6' })

  const { delLat, delLong } = await view(orderId)
  const distances: number[] = []
  for (let minute = 0; minute < 5; minute++) {
    // The first step leads to 2.15 minutes and the other four to 6.15, so every distance is
    // measured while the rider is moving.
    await control('clock', { minutes: minute ? 1 : 0.75 })
    const { deatils } = await rider(orderId)
    // The distance is in degrees, not kilometres, which is enough to compare one with another.
    distances.push(Math.hypot(deatils[0].riderLat - Number(delLat), deatils[0].riderLong - Number(delLong)))
  }
  expect(distances.at(-1)).toBeLessThan(distances[0] / 3)
  await control('clock', { minutes: 0.6 })
  // At 6.75 minutes the string '0' still belongs to a running delivery. A minute later the order
  // is delivered and the estimate is the number 0.
  expect((await rider(orderId)).est_time).toBe('0')
  await control('clock', { minutes: 1 })
  expect(await rider(orderId)).toMatchObject({ deatils: [{ deliveryStatus: '3' }], est_time: 0 })
})

test('an order for a later slot is prepared at the start of that slot', async () => {
  const orderId = await placeOrder('2', '121')
  // This makes it 20:40, before the slot, so the order is accepted but not prepared. The next 21
  // minutes lead to 21:01, just past the expected preparedTime.
  await control('clock', { minutes: 100 })
  expect(await view(orderId)).toMatchObject({ deliveryStatus: '1', delivery_time: '125' })
  await control('clock', { minutes: 21 })
  expect(await view(orderId)).toMatchObject({
    deliveryStatus: '2',
    dispatchedTime: '',
    preparedTime: '2026-12-22 21:00:00',
  })
})

test('a rejected order stays rejected, and is refunded after a while', async () => {
  // The empty pg means the order is paid through the gateway.
  const orderId = await placeOrder('1', '', '')
  const refund = () => ask('razorpay/checkRefundStatusViaApp', { orderId })
  expect(await refund()).toMatchObject({ status: 0 })
  await control('record', { order: orderId, set: { deliveryStatus: '4' } })
  // The refund isn't there at once: the same request succeeds only after the ten minutes below.
  expect(await refund()).toMatchObject({ status: 0 })
  await control('clock', { minutes: 10 })
  // Ten minutes are more than a delivery takes, so this also shows that the clock no longer moves
  // the order on. The time of cancelling stays at the moment of the rejection.
  expect(await view(orderId)).toMatchObject({
    deliveryStatus: '4',
    cancelledTime: '2026-12-22 19:00:00',
    deliveredTime: '',
  })
  expect(await refund()).toMatchObject({ status: 1, refund_details: { refundStatus: 'Processed' } })
  await control('record', { order: await placeOrder(), set: { deliveryStatus: '5' } })
})

test('the customer gets a push message for each step', async () => {
  // Registering the token and opening the stream both come before the order, so that no message is
  // missed.
  await get('notification/add?fcm_id=page&mobile=9876543210')
  const page = listen(`http://localhost:${port()}/sandbox/push?token=page`)
  const heard = new Promise<string>(resolve =>
    page.on('response', stream => {
      let text = ''
      // A message may arrive in several parts, so the text is collected until it holds some data.
      stream.on('data', part => {
        text += part
        if (text.includes('data:')) resolve(text)
      })
      // Destroying the request can raise an error on the stream or the request. Node throws an
      // error event that has no listener, which is why both have an empty one.
      stream.on('error', () => {})
    }),
  )
  page.on('error', () => {})
  const orderId = await placeOrder()
  await control('clock', { minutes: 2.5 })
  expect(await heard).toContain(`"tg":"refresh_order","url":"${orderId}"`)
  page.destroy()
})

test('past orders come in pages, the newest first, and only the customer’s own', async () => {
  type Row = { id: string; re_order: string }
  const list = async (page: string, who = asha): Promise<Row[]> =>
    (await ask('pay/getOrderInfo', { action: 'close_order', page }, who)).rows
  const orderId = await placeOrder('2')
  const [first, second, third] = [await list('1'), await list('2'), await list('3')]
  // A full page, a shorter or equal one and an empty one: the customer has between 11 and 20
  // orders.
  expect([first.length, first[0].id, third]).toEqual([10, orderId, []])
  expect(second.length).toBeGreaterThan(0)
  const ids = [...first, ...second].map(({ id }) => Number(id))
  // Removing duplicates and sorting downwards must change nothing, which proves both at once: [9,
  // 7, 7] would become [9, 7].
  expect(ids).toEqual([...new Set(ids)].sort((a, b) => b - a))
  expect((await list('1', farhan)).some(({ id }) => ids.includes(Number(id)))).toBe(false)

  // The cart sent is empty, so the items of the new order must come from the old one.
  const again = await cart({ action: 'reorder', oldOrderId: second[0].id, orderType: '1', cart: '{"items":[]}' })
  expect(again.rows.orderItemDetails.length).toBeGreaterThan(0)
  expect(again.rows.orderDetails[0].orderId).not.toBe(second[0].id)
})

test('a complete rating is stored, an incomplete one refused', async () => {
  const orderId = await placeOrder()
  const rate = (delivery_rating: string) =>
    post('client/submitRating', {
      ...asha,
      orderId,
      food_rating: '4',
      app_rating: '5',
      delivery_rating,
      reviews: 'Hot!',
    })
  // The order is a delivery, so '0' stars for the delivery count as missing.
  expect(await rate('0')).toMatchObject({ status: 0 })
  expect(await rate('5')).toMatchObject({ status: 1 })
  expect((await view(orderId)).rating).toBe('4')
  expect((await ask('client/viewRating', { orderId })).rating_details).toEqual({
    food_rating: '4',
    app_rating: '5',
    delivery_rating: '5',
    rating_comments: 'Hot!',
  })
})
