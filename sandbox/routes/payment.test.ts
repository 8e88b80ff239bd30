/*
 * Plays a customer's way from a filled cart to a placed order: in cash, at the bank, with pack
 * units, for a bill at the table and on the web page. `fillCart` returns the order id that the
 * other helpers take. `pay/process` then either places the order at once or opens a payment, whose
 * own id goes to `payAtBank`; until that call succeeds the order stays unplaced. Time, outlets,
 * items and orders are changed through `control`, so the steps within a test build on each other.
 */
import { openSandbox } from '../testSandbox'

const { request, get, post, control } = openSandbox()

const asha = { contactMappingId: '50001', token: 'sandbox-token-0001' }
const farhan = { contactMappingId: '50002', token: 'sandbox-token-0002' }
const newcomer = { contactMappingId: '50003', token: 'sandbox-token-0003' }
const lavaCake = { itemId: '2201', parentItemId: '0', qty: '1', subItems: [] }

const ask = (path: string, fields: Record<string, string>, who = asha) =>
  get(`${path}?${new URLSearchParams({ ...who, ...fields })}`)
const cart = (fields: Record<string, string>, who = asha) =>
  post('client/cart', { businessId: '421', ...who, ...fields })

/**
 * Adds to the open cart instead of replacing it, so a second call before payment keeps the earlier
 * items. The order type of a later call applies to the whole cart, which the pack test uses to
 * turn a delivery into another type.
 */
async function fillCart(orderType = '1', who = asha, items: object[] = [lavaCake], businessId = '421') {
  const { rows } = await cart({ action: 'add', businessId, orderType, cart: JSON.stringify({ items }) }, who)
  return String(rows.orderDetails[0].orderId)
}
const view = async (orderId: string) => (await cart({ action: 'view', orderId })).rows.orderDetails[0]
const payCash = (orderId: string, who = asha) => ask('pay/process', { orderId, pg: 'cod' }, who)
/**
 * Takes the `json.order_id` from a `pay/process` reply, not the id of the order itself.
 */
const payAtBank = (payment: string) => post('sandbox/gateway/pay', { payment })
const statusOf = (orderId: string) => ask('client/getOrderStatus', { orderId })
const coinsLeft = async () =>
  Number((await get(`client/getFeedPersonalData/5/421/50001?token=${asha.token}`)).wallet_details[0].available)

// Opening hours, slots and the completion of orders follow the sandbox's clock, so each test
// starts at the same moment of the evening.
beforeEach(() => control('clock', { at: '2026-12-22T19:00:00+05:30' }))

test('"cod" places an order once, at once, and empties the cart', async () => {
  const orderId = await fillCart()
  expect(await ask('pay/initiate/2.0/json', { orderId })).toMatchObject({ status: 1, orderId })
  expect(await statusOf(orderId)).toMatchObject({ status: 0 })
  const placed = await payCash(orderId)
  expect(placed).toMatchObject({ status: 1, json: { notes: { orderId } } })
  expect(await statusOf(orderId)).toMatchObject({ status: 1 })
  // If the reply was lost, the app repeats the request. It gets the same reply, and no second order.
  expect(await payCash(orderId)).toEqual(placed)
  expect((await ask('pay/getOrderInfo', { page: '1' })).rows.map(({ id }: { id: string }) => id)[1]).not.toBe(orderId)
  expect(await ask('pay/initiate/2.0/json', { orderId })).toMatchObject({
    status: 0,
    msg: 'This order is paid already.',
  })
  // Adding no items opens no cart, so status 0 shows that none was left open. While a cart is
  // open, the same call returns it.
  expect(await cart({ action: 'add', orderType: '1', cart: '{"items":[]}' })).toMatchObject({ status: 0 })
})

test('an online order is placed when it is paid, for the amount that the customer saw', async () => {
  const orderId = await fillCart()
  const { totalAmount } = await ask('pay/initiate/2.0/json', { orderId })
  const { total } = await ask('pay/getConvenienceCharges', { orderId, category_id: '4' })
  expect(Number(total)).toBeGreaterThan(Number(totalAmount))
  const { json } = await ask('pay/process', { orderId, payment_category: '4', payment_option: '42' })
  // The bank gets the amount in paise, with the fee included: a total of 250.50 is sent as 25050.
  expect(json.amount).toBe(Math.round(Number(total) * 100))
  expect(await statusOf(orderId)).toMatchObject({ status: 0 })

  // An item that is added while the bank's page is open isn't paid for.
  await fillCart()
  expect(await payAtBank(json.order_id)).toMatchObject({ status: 1 })
  expect(await statusOf(orderId)).toMatchObject({ status: 1 })
  // The quantity is still 1 although a second cake was added before the payment, and the fee has
  // become part of the order's total.
  expect(await view(orderId)).toMatchObject({ paymentMode: 'Net Banking', totalAmt: total, totalQty: '1' })
})

test('a payment counts if the reply about it is lost, and the order can’t be paid again', async () => {
  const orderId = await fillCart()
  const first = await ask('pay/process', { orderId, payment_category: '2' })
  const second = await ask('pay/process', { orderId, payment_category: '5' })
  // Two payments are open for one order now. The first one to be paid settles it, and from then on
  // the other must fail at the bank.
  await payAtBank(first.json.order_id)
  await control('answer', { path: 'client/getOrderStatus', lost: 'after' })
  // The reply is dropped after the request was handled, and just this once: the same question gets
  // its answer further down.
  await expect(statusOf(orderId)).rejects.toThrow('aborted')
  expect(await payAtBank(second.json.order_id)).toMatchObject({ status: 0 })
  expect(await ask('pay/process', { orderId, payment_category: '2' })).toMatchObject({ status: 0 })
  expect(await statusOf(orderId)).toMatchObject({ status: 1 })
  expect(await payAtBank('order_of_nobody')).toMatchObject({ status: 0 })
})

test('without a fee the status is the number 2', async () => {
  expect(await ask('pay/getConvenienceCharges', { orderId: await fillCart(), category_id: '6' })).toEqual({ status: 2 })
})

test('an order that can’t be delivered or made can’t be paid for', async () => {
  // One order serves the whole test. Each obstacle is set up, checked and taken away again, so
  // that the payment at the end can succeed and prove that the refusals left the order intact.
  const orderId = await fillCart()
  expect(await payCash(orderId, farhan)).toMatchObject({ status: 0 })

  await control('record', { outlet: '421', set: { onlineOrders: '0' } })
  expect(await payCash(orderId)).toMatchObject({ status: 0, msg: expect.stringContaining('closed') })
  await control('record', { outlet: '421', set: { onlineOrders: '1' } })

  await control('record', { item: '2201', set: { status: '-1' } })
  expect(await payCash(orderId)).toMatchObject({ status: 0, msg: expect.stringContaining('Sold out') })
  await control('record', { item: '2201', set: { status: '1' } })

  await ask('client/setSlot', { orderId, slotDate: '2026-12-22', slotTime: '120' })
  // The clock moves from 19:00 to 20:30, by which time the chosen slot has begun.
  await control('clock', { minutes: 90 })
  expect(await payCash(orderId)).toMatchObject({ status: 0, msg: expect.stringContaining('slot has begun') })
  // Zeros take the slot off the order again. With the old slot still set, the last payment would
  // be refused as well.
  await ask('client/setSlot', { orderId, slotDate: '0', slotTime: '0' })

  // This customer has no address yet, which matters for order type 1.
  const homeless = await fillCart('1', newcomer)
  expect(await payCash(homeless, newcomer)).toMatchObject({ status: 0, msg: expect.stringContaining('address') })
  expect(await payCash(orderId)).toMatchObject({ status: 1 })
})

test('coins are spent with an order, earned when it is completed, and returned if it is rejected', async () => {
  const before = await coinsLeft()
  const paid = await fillCart('2')
  await ask('client/applyWallet', { orderId: paid })
  // The coins leave the wallet when they are applied to the cart, not when the order is paid. That
  // is why the balance is the same after `payCash`, and why a rejection has to return all 21.
  expect(await coinsLeft()).toBe(before - 21)
  await payCash(paid)
  expect(await coinsLeft()).toBe(before - 21)
  await control('record', { order: paid, set: { deliveryStatus: '4' } })
  expect(await coinsLeft()).toBe(before)

  // 10% of 327 for the promo code, 5% of the total for this wallet, and 5% for the customer's level
  const earning = await fillCart('2', asha, [lavaCake, lavaCake, lavaCake])
  await ask('client/applyPromo', { orderId: earning, action: '1', promoCode: 'COINBACK' })
  const { json } = await ask('pay/process/app', { orderId: earning, payment_category: '1', payment_option: '12' })
  expect(json).toMatchObject({ method: 'wallet', wallet: 'mobipurse' })
  await payAtBank(json.order_id)
  const { cashbackvalue } = await view(earning)
  // The order promises 33 + 18 + 18 = 69 coins as soon as it is paid, but the balance doesn't move
  // until the order is completed, ten minutes later.
  expect([Number(cashbackvalue), await coinsLeft()]).toEqual([33 + 18 + 18, before])
  await control('clock', { minutes: 10 })
  expect(await coinsLeft()).toBe(before + 33 + 18 + 18)
})

test('only existing UPI ids are accepted, and the one that paid last comes first', async () => {
  const check = (upi_id: string) => post('pay/chkUpiId', { ...asha, businessId: '421', upi_id })
  // In turn: no handle, an unknown handle, no name, and one @ too many.
  for (const wrong of ['asha', 'asha@nowhere', '@upi', 'asha@home@upi'])
    expect(await check(wrong)).toMatchObject({ status: 0 })
  expect(await check('asha@upi')).toMatchObject({ status: 1 })
  const { json } = await ask('pay/process', { orderId: await fillCart(), payment_category: '5' })
  const last = () => ask('client/getLastPaymentMethod/5/50001', {})
  // Checking an id isn't enough to bring it to the front. The older one stays first until a
  // payment with the new one goes through.
  expect(await last()).toMatchObject({ details: { val: 'asha@okaxis' } })
  await payAtBank(json.order_id)
  expect(await last()).toMatchObject({ details: { val: 'asha@upi' } })
  expect(await ask('client/getLastPaymentMethod/5/50003', {}, newcomer)).toMatchObject({ status: 0 })
})

test('a cart with only pack units is placed without a payment, any other is refused', async () => {
  const unit = { ...lavaCake, itemId: '1601', package_item: '1', packageId: '7301' }
  // The comment is sent percent-encoded, and the order must show it decoded.
  const place = (orderId: string) =>
    post('PackageConfiguration/placeOrderWithZeroAmt', { ...asha, orderId, comments: 'Well%20done%2C%20please' })
  const delivered = await fillCart('1', asha, [unit])
  expect(await place(delivered)).toMatchObject({ status: 0, msg: 'Packs can only be used at the outlet.' })
  // This changes the order type, so the first reason for a refusal is gone. The cake it adds is
  // the next one, as it has to be paid for.
  await fillCart('2', asha, [lavaCake])
  expect(await place(delivered)).toMatchObject({ status: 0 })
  const { rows } = await cart({ action: 'view', orderId: delivered })
  // Index 1 is the cake, which was added after the pack unit. Without it nothing is left to pay.
  await cart({ action: 'delete_all', itemId: rows.orderItemDetails[1].orderItemId })
  expect(await place(delivered)).toMatchObject({ status: 1 })
  expect(await view(delivered)).toMatchObject({ comments: 'Well done, please', totalAmt: '0' })
  const left = await cart({ action: 'add', orderType: '2', cart: JSON.stringify({ items: [unit] }) })
  expect(left.rows.orderItemDetails[0]).toMatchObject({ availableQty: '3', redeemQty: '7' })
})

test('a bill paid at the table gets its discount and leaves the cart unchanged', async () => {
  const dinner = await fillCart('1', asha, [lavaCake], '422')
  const bill = { ...asha, businessId: '422', orderType: '3' }
  const pay = (itemId: string, orderAmount: string) =>
    post('client/createTessaraPayCart', { ...bill, itemId, orderAmount })
  // 999 is below the offer's minimum. The next bill is accepted, and 10% off 1250.50 leaves
  // 1125.45.
  expect(await pay('9202', '999')).toMatchObject({ status: 0 })
  const { orderId } = await pay('9202', '1250.50')
  const options = await ask('pay/initiate/2.0/json', { orderId })
  expect(options.totalAmount).toBe('1125.45')
  expect(options.payment_options.map(({ category }: { category: string }) => category)).not.toContain('6')
  const { json } = await ask('pay/process', { orderId, payment_category: '2' })
  await payAtBank(json.order_id)
  const { rows } = await cart({ action: 'view', orderId })
  expect(rows.orderDetails[0]).toMatchObject({
    cart_type: 2,
    deliveryStatus: '3',
    subTotal: '1250.5',
    totalAmt: '1125.45',
  })
  expect(rows.orderItemDetails).toBeUndefined()
  // An add without items returns the open cart as it is. It must still be the one from before the
  // bill, with the same id.
  const still = await cart({ businessId: '422', action: 'add', orderType: '1', cart: '{"items":[]}' })
  expect(still.rows.orderDetails[0].orderId).toBe(dinner)
})

test('the web payment page ends at a URL that tells the result', async () => {
  const orderId = await fillCart('2', asha, [lavaCake], '442')
  const address = `pay/initiate/native?${new URLSearchParams({ ...asha, orderId, comments: 'No onions' })}`
  expect((await request(address)).text).toContain(`Order #${orderId}`)
  // Posting to the page's own address answers it, and the redirect target tells the result. The
  // cancelled attempt leaves the order unpaid, so the same page can still be used to pay.
  const press = async (body: string) => (await request(address, { method: 'POST', body })).headers.location
  expect(await press('answer=cancel')).toBe('/pay/response')
  expect(await statusOf(orderId)).toMatchObject({ status: 0 })
  // The second press repeats a payment that has already gone through. It must lead to success
  // again and not to an error.
  expect([await press(''), await press('')]).toEqual(['/pay/success', '/pay/success'])
  expect(await view(orderId)).toMatchObject({ comments: 'No onions', deliveryStatus: '0' })
})

test('an order at night needs a slot on the next day', async () => {
  await control('clock', { at: '2026-12-22T23:45:00+05:30' })
  const orderId = await fillCart('2', asha, [lavaCake], '441')
  expect(await view(orderId)).toMatchObject({ slotId: '' })
  // At 23:45 the outlet is closed, so the order can't be made at once. With a slot on the next day
  // the same order goes through.
  expect(await payCash(orderId)).toMatchObject({ status: 0, msg: expect.stringContaining('closed') })
  await ask('client/setSlot', { orderId, slotDate: '2026-12-23', slotTime: '119' })
  expect(await payCash(orderId)).toMatchObject({ status: 1 })
})
