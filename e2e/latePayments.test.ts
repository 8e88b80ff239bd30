import { openFilledCart, tomorrowEvening } from './openFilledCart'
import { payByCard, pressAtBank, waitForBankPage } from './payByCard'
import { Phone } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

/** Makes the app's clock run ahead, instead of waiting until the app asks the server again. */
async function confirm(...tabs: Phone[]) {
  await journeys.control('release')
  for (const { page } of tabs) await page.clock.fastForward(15_000)
}

/** The bank accepts the payment at once, but only tells the server when the test calls `confirm`. */
async function payAtSlowBank(): Promise<Phone> {
  const phone = await openFilledCart(journeys, 1)
  await journeys.control('answer', { path: 'sandbox/gateway/pay', later: true })
  await payByCard(phone)
  await pressAtBank(phone, 'Pay')
  return phone
}

test('if the bank confirms late, the order is shown wherever the customer is by then', async () => {
  const phone = await payAtSlowBank()
  await phone.sees('Your Money is Secure')
  // The bank has taken the money: paying again would be wrong.
  expect(await phone.button('Pay With Cash').count()).toBe(0)
  await phone.press('Back')
  await phone.sees('Bill Details')
  await phone.sees('Checking payment status...')
  expect(await phone.button(/Pay Securely/).count()).toBe(0)
  await phone.back()
  await confirm(phone)
  await phone.sees('Order Received')
  expect(await phone.stored('added_menu_items')).toBe('[]')
})

test('carts that wait for the bank open the order in every tab', async () => {
  const phone = await payAtSlowBank()
  await phone.sees('Your Money is Secure')
  await phone.press('Back')
  const otherTab = new Phone(await phone.context.newPage(), phone.context, phone.origin)
  await otherTab.page.goto(`${phone.origin}/cart/421/1`)
  for (const tab of [phone, otherTab]) await tab.sees(/^Your bank hasn’t confirmed your payment yet/)
  await confirm(phone, otherTab)
  for (const tab of [phone, otherTab]) await tab.sees('Order Received')
})

test('a payment that comes through while the app is closed is mentioned at its next start', async () => {
  const phone = await payAtSlowBank()
  await phone.sees('Your Money is Secure')
  await phone.page.goto('about:blank')
  await confirm()
  await phone.page.goto(phone.origin)
  await phone.hasSeen('Your Order Is Placed Successfully.')
  await phone.sees('Order Received')
})

test('if the phone closes the app during five minutes at the bank, the order is still locked at its next start', async () => {
  const phone = await openFilledCart(journeys, 2)
  await payByCard(phone)
  await waitForBankPage(phone)
  await phone.page.goto('about:blank')
  await phone.page.clock.fastForward(5 * 60_000)
  await phone.page.goto(`${phone.origin}/cart/421/2`)
  await phone.sees(/^Your payment isn’t finished yet/)
  await phone.page.clock.runFor(4 * 60_000)
  await phone.button(/Pay Securely/).waitFor()
})

test('a web payment that is confirmed late is shown after the customer has left the page', async () => {
  const phone = await openFilledCart(journeys, 2, 1, 'android', { outlet: '442' })
  await phone.press(/Pay Securely/)
  const page = phone.page.frameLocator('iframe')
  await page.getByRole('button', { name: 'Pay' }).waitFor()
  await journeys.control('answer', { path: 'pay/initiate/native', later: true })
  await page.getByRole('button', { name: 'Pay' }).click()
  await phone.press('Back')
  await phone.sees('Bill Details')
  await confirm()
  await phone.sees('Order Received')
})

test.each([
  ['when the customer goes back', (phone: Phone) => phone.press('Back')],
  ['when its reply comes', () => journeys.control('release')],
])('a web payment page whose order was shown in another tab closes %s', async (_, close) => {
  const phone = await openFilledCart(journeys, 2, 1, 'android', { outlet: '442' })
  await phone.press(/Pay Securely/)
  const page = phone.page.frameLocator('iframe')
  await page.getByRole('button', { name: 'Pay' }).waitFor()
  await journeys.control('answer', { path: 'pay/initiate/native', held: 'after' })
  // Otherwise this tab could find the order while the other one is starting.
  await phone.page.route('**/client/**', route => route.abort())
  await page.getByRole('button', { name: 'Pay' }).click()
  const otherTab = new Phone(await phone.context.newPage(), phone.context, phone.origin)
  await otherTab.page.goto(phone.origin)
  await otherTab.sees('Order Received')
  await phone.page.unroute('**/client/**')
  await close(phone)
  await phone.sees(/Order: #/)
})

test('a partner’s payment comes through while the customer orders one more dish: both read what they get', async () => {
  const phone = await openFilledCart(journeys, 1)
  const partner = await journeys.addPhone({
    customer: '9876543210',
    position: { latitude: 18.529, longitude: 73.874 },
    path: '/cart/421/1',
    stored: { store_data: JSON.stringify({ id: '421' }), order_type: '1' },
  })
  await payByCard(partner)
  await waitForBankPage(partner)
  await phone.press('One Lava Cake more')
  await phone.field('2 Lava Cake').waitFor()
  await phone.press(/Pay Securely/)
  await phone.press('Cash')
  await pressAtBank(partner, 'Pay')
  await partner.sees('Order Received')
  await journeys.control('answer', { path: 'client/cart', delay: 1000, times: 5 })
  await phone.press('Pay with Cash')
  await phone.hasSeen('Your Order Is Placed Successfully.')
  await phone.sees('Please check it: your latest changes may be missing.')
})

async function typeBill(phone: Phone, amount: string) {
  await phone.type('Bill amount', amount)
  await phone.field('Bill amount').press('Enter')
}
async function choosePack(phone: Phone) {
  await phone.openTab('Explore Packs')
  await phone.press('View Pepperonis for One')
  await phone.pressText('3 Products')
  await phone.press('Add to Cart')
  await phone.press('Checkout')
}

test.each([
  ['a bill', '422', 'Pay', (phone: Phone) => typeBill(phone, '850'), 'Bill Cleared'],
  ['a pack', '421', 'Packs', choosePack, '0/3'],
])('while the bank is late, %s can’t be paid again', async (purchase, outlet, tab, choose, opens) => {
  const record = await journeys.control('record', { outlet })
  const phone = await journeys.openPhone({
    customer: '9876543210',
    position: { latitude: Number(record.latitude), longitude: Number(record.longitude) },
    serverTime: tomorrowEvening(),
    stored: { store_data: JSON.stringify(record), order_type: '2' },
  })
  await phone.openTab(tab)
  await choose(phone)
  await journeys.control('answer', { path: 'sandbox/gateway/pay', later: true })
  await payByCard(phone)
  await pressAtBank(phone, 'Pay')
  await phone.sees('Your Money is Secure')
  await phone.press('Back')
  if (purchase === 'a bill') {
    // With a tip, for example, the bill for the same meal has another amount.
    await phone.press('Edit Amount')
    await typeBill(phone, '900')
    await phone.sees('₹855')
  } else await phone.sees('Bill Details')
  await phone.sees(/^Your bank hasn’t confirmed your payment yet/)
  expect(await phone.button(/Pay Securely/).count()).toBe(0)
  await confirm(phone)
  await phone.sees(opens)
})
