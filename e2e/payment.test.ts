import { openFilledCart } from './openFilledCart'
import { Phone } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

test('if the cart changes on another phone, cash is paid only after the customer has seen the new total', async () => {
  const phone = await openFilledCart(journeys, 2)
  await phone.press(/Pay Securely/)
  await phone.sees('₹125')
  const other = await journeys.addPhone({
    customer: '9876543210',
    path: '/cart/421/2',
    stored: { store_data: JSON.stringify({ id: '421' }), order_type: '2' },
  })
  await other.press('One Lava Cake more')
  await other.field('2 Lava Cake').waitFor()
  await phone.press('Cash')
  await phone.press('Pay with Cash')
  await phone.sees('Your Total Has Changed')
  expect(await journeys.sent('pay/process')).toEqual([])
  await phone.press('PAY ₹245')
  await phone.sees('Order Received')
})

test('signing out in another tab closes the payment page', async () => {
  const phone = await openFilledCart(journeys, 2)
  await phone.press(/Pay Securely/)
  await phone.sees('₹125')
  const tab = new Phone(await phone.context.newPage(), phone.context, phone.origin)
  await tab.page.goto(`${phone.origin}/settings.js`)
  await tab.page.evaluate(() => ['user_data', 'is_loggedin'].forEach(key => localStorage.removeItem(key)))
  await phone.field('Phone number').waitFor()
})
