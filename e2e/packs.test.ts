import { payByCard, pressAtBank } from './payByCard'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

/** Opens the tab "Packs" for a customer who owns some. */
async function openPacks() {
  const outlet = await journeys.control('record', { outlet: '421' })
  const phone = await journeys.openPhone({
    customer: '9876543210',
    position: { latitude: 18.529, longitude: 73.874 },
    stored: { store_data: JSON.stringify(outlet), order_type: '2' },
  })
  await phone.openTab('Packs')
  await phone.sees('Expires in 40 days')
  return phone
}

test('a customer buys a pack, redeems two of its units, and pays the rest of the order by card', async () => {
  const phone = await openPacks()
  await phone.openTab('Explore Packs')
  await phone.press('View Pepperonis for One')
  await phone.pressText('3 Products')
  await phone.button('Add to Cart').dblclick()
  await phone.press('Checkout')
  await phone.sees('3 Products - 30 Days')
  await payByCard(phone)
  await pressAtBank(phone, 'Pay')
  await phone.hasSeen('You Purchased A Pack Successfully.')
  await phone.sees('0/3')
  expect(await journeys.sent('PackageConfiguration/packageCart')).toHaveLength(1)
  expect(await phone.stored('added_packs')).toBe('[]')

  // "Back" leads to the first tab, not out of the app.
  await phone.sees('My Packs')
  await phone.back()
  await phone.text('My Packs').waitFor({ state: 'hidden' })
  await phone.openTab('Packs')
  await phone.press('Redeem Pepperonis for One')
  await phone.press(/^Redeem$/)
  await phone.press('Add one more')
  await phone.field('2 in your cart').waitFor()
  await phone.press('Checkout')
  await phone.sees('2/3')
  await phone.press('Add Cheese Garlic Bread')
  await phone.press('Add item(s)')
  await phone.sees('- ₹398')
  await phone.sees('₹157')
  await payByCard(phone)
  await pressAtBank(phone, 'Pay')
  await phone.sees('Order Received')

  await phone.press('Back')
  await phone.openTab('Packs')
  await phone.sees('2/3')
})

test('an order of pack units alone is placed once, without a payment', async () => {
  const phone = await openPacks()
  await phone.press('Redeem Five Margheritas, with love')
  await phone.press(/^Redeem$/)
  await phone.press('Checkout')
  await phone.press('One Margherita for One more')
  await phone.sees('2/5')
  await phone.press('Place Order')
  await phone.button('PROCEED').dblclick()
  await phone.sees('Order Received')
  expect(await journeys.sent('PackageConfiguration/placeOrderWithZeroAmt')).toHaveLength(1)
  expect(await phone.stored('cart_added_packs')).toBe('[]')
  expect(await phone.stored('added_menu_items')).toBe('[]')
  expect(await journeys.sent('pay/process')).toEqual([])
  const order = (await phone.text(/^Order #/).innerText()).replace(/\D/g, '')
  await phone.press('Back')
  await phone.openTab('Packs')
  await phone.sees('2/5')
  // The outlet rejects the order, which gives the units back.
  await journeys.control('record', { order, set: { deliveryStatus: '4' } })
  await journeys.control('push', { customer: '9876543210', data: { tg: 'refresh_order', url: order } })
  await phone.sees('0/5')
})
