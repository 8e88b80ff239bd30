import { openFilledCart } from './openFilledCart'
import { payByCard, pressAtBank, waitForBankPage } from './payByCard'
import { Phone } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

async function openPaymentPage(): Promise<Phone> {
  const phone = await openFilledCart(journeys, 2)
  await phone.press(/Pay Securely/)
  await phone.sees('Secure Payment Options')
  return phone
}

const openCartOnOtherPhone = () =>
  journeys.addPhone({
    customer: '9876543210',
    path: '/cart/421/2',
    stored: { store_data: JSON.stringify({ id: '421' }), order_type: '2' },
  })

async function openTab({ context, origin }: Phone) {
  const tab = await context.newPage()
  await tab.goto(`${origin}/settings.js`)
  return tab
}

test('if another phone changes the order during the payment, nothing is placed until the customer has seen it', async () => {
  const phone = await openPaymentPage()
  const other = await openCartOnOtherPhone()
  await other.press('One Lava Cake more')
  await other.field('2 Lava Cake').waitFor()
  await phone.press('Cash')
  await phone.press('Pay with Cash')
  await phone.sees('Items: 2 Lava Cake instead of 1 Lava Cake.')
  expect(await journeys.sent('pay/process')).toEqual([])
  await phone.press('OK')
  await phone.press('Pay Securely ₹245')
  await phone.press('Cash')
  await phone.press('Pay with Cash')
  await phone.sees('Order Received')
})

test('an address chosen in another tab is named before an order is placed in cash', async () => {
  const phone = await openFilledCart(journeys, 1)
  await phone.press(/Pay Securely/)
  await phone.press('Cash')
  await phone.button('Pay with Cash').waitFor()
  const tab = new Phone(await phone.context.newPage(), phone.context, phone.origin)
  await tab.page.goto(phone.origin)
  await tab.press(/^Change Outlet/)
  await tab.press(/^Work/)
  await tab.button(/^Change Outlet/).waitFor()
  await phone.page.bringToFront()
  await phone.press('Pay with Cash')
  await phone.sees(/Address: .*Looms Building.* instead of .*Neem Court/)
  expect(await journeys.sent('pay/process')).toEqual([])
})

test('an outlet chosen in another tab becomes current when the payment page closes', async () => {
  const phone = await openPaymentPage()
  const tab = await openTab(phone)
  await tab.evaluate(() => localStorage.setItem('store_data', JSON.stringify({ id: '422' })))
  await phone.press(/^Back$/)
  await phone.press('Yes')
  await phone.sees(/River Bend/)
})

test('signing out in another tab closes the payment page', async () => {
  const phone = await openPaymentPage()
  const tab = await openTab(phone)
  await tab.evaluate(() => ['user_data', 'is_loggedin'].forEach(key => localStorage.removeItem(key)))
  await phone.field('Phone number').waitFor()
})

test('while the bank’s page is open, the order can’t be paid in another tab; after a refusal it can', async () => {
  const phone = await openFilledCart(journeys, 2)
  await payByCard(phone)
  await waitForBankPage(phone)
  const otherTab = new Phone(await phone.context.newPage(), phone.context, phone.origin)
  // The link asks for a delivery. That is for the next order.
  await otherTab.page.goto(`${phone.origin}/cart/421/1`)
  await otherTab.sees(/^Your payment isn’t finished yet/)
  await otherTab.page.getByRole('tab', { name: /^Pickup/, selected: true }).waitFor()
  expect(await otherTab.button(/Pay Securely/).count()).toBe(0)
  await pressAtBank(phone, 'Refuse')
  await otherTab.sees('Your order has changed from Pickup to Delivery.')
  await otherTab.press('OK')
  await otherTab.button(/Pay Securely/).waitFor()
})

test('the bank’s page closes if the order is placed on another phone', async () => {
  const phone = await openFilledCart(journeys, 2)
  await payByCard(phone)
  const bank = await waitForBankPage(phone)
  const other = await openCartOnOtherPhone()
  await other.press(/Pay Securely/)
  await other.press('Cash')
  await other.press('Pay with Cash')
  await phone.sees('Order Received')
  expect(bank.isClosed()).toBe(true)
  expect(await journeys.sent('pay/insertSDKError')).toEqual([])
})

test('if the browser blocks the bank’s page, the customer reads that nothing was paid, and can pay in cash', async () => {
  const phone = await openFilledCart(journeys, 2, 1, 'android', {
    prepare: browser => browser.addInitScript(() => void (window.open = () => null)),
  })
  await payByCard(phone)
  await phone.sees('Your browser didn’t open your bank’s page')
  await phone.press('Dismiss')
  // The page refuses a second payment within three seconds.
  await phone.wait(3000)
  await phone.press('Cash')
  await phone.press('Pay with Cash')
  await phone.sees('Order Received')
})

test('if the gateway’s script couldn’t be preloaded, the customer sees that it is loading after the press', async () => {
  let requests = 0
  let loadScript = () => {}
  const isWanted = new Promise<void>(resolve => (loadScript = resolve))
  const phone = await openFilledCart(journeys, 2, 1, 'android', {
    prepare: browser =>
      browser.route('**/gateway.js', async route => {
        requests++
        if (requests === 1) return route.abort()
        await isWanted
        return route.continue()
      }),
  })
  await payByCard(phone)
  await phone.until(() => requests === 2)
  await phone.field('Loading').waitFor()
  loadScript()
  await pressAtBank(phone, 'Pay')
  await phone.sees('Order Received')
})
