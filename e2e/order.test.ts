import { openFilledCart, tomorrowEvening } from './openFilledCart'
import { payByCard, pressAtBank } from './payByCard'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

test('a delivery paid by card is tracked, also after a reload, then rated and ordered again', async () => {
  const phone = await openFilledCart(journeys, 1)
  await payByCard(phone)
  await pressAtBank(phone, 'Pay')
  await phone.sees('Order Received')
  expect(await phone.stored('added_menu_items')).toBe('[]')
  expect(JSON.stringify(await journeys.sent(''))).not.toContain('4111111111111111')

  // The page also refreshes by itself, and the button may be gone by then.
  const refresh = () =>
    phone
      .button('Refresh')
      .click({ timeout: 5000 })
      .catch(() => {})
  await journeys.control('clock', { minutes: 3 })
  await refresh()
  await phone.sees('Out for delivery')
  await phone.sees('Delivery Code')

  await phone.page.reload()
  await phone.press('View Order')
  await phone.sees('Out for delivery')
  await journeys.control('clock', { minutes: 5 })
  await refresh()
  await phone.sees('Yay! Your order has been delivered!')
  await phone.press('Back')
  await phone.sees(/^Haven't received this order/)

  await phone.press('Rate Order')
  await phone.sees('Rate the Food?')
  await phone.press('Submit Review')
  await phone.hasSeen('Please rate the food')
  for (const question of ['Rate the Food?', 'How was your app experience?', 'How was the delivery experience?'])
    await phone.page.getByRole('radiogroup', { name: question }).getByRole('radio', { name: '5 stars' }).click()
  await phone.canPressAgain()
  await phone.press('Submit Review')
  await phone.sees(/^Love using/)
  await phone.press('Maybe Later')
  await phone.sees('Welcome Asha')
  await phone.button('Rate Order').waitFor({ state: 'hidden' })

  await phone.press('Account')
  await phone.pressText('My Orders')
  await phone.page.getByRole('button', { name: 'Reorder' }).filter({ visible: true }).first().click()
  await phone.sees('Bill Details')
  await phone.sees('Lava Cake')
})

test('a customer in New York orders for a slot by the outlet’s clock, and follows the order', async () => {
  // On this night New York changes its clocks.
  const [noon, ride] = ['2026-03-08T12:30:00+05:30', '2026-03-08T13:02:00+05:30']
  const phone = await openFilledCart(journeys, 1, 1, 'android', {
    timeZone: 'America/New_York',
    serverTime: noon,
  })
  await phone.press(/slot/)
  const option = (name: string | RegExp) => phone.page.getByRole('radio', { name }).filter({ visible: true })
  await option(/Deliver Later/).click()
  await option(/^Mar\s*8\s*Sun$/).click()
  await option(/^12:00 PM.*Unavailable$/).waitFor()
  await phone.choose(option('1:00 PM - 2:00 PM'))
  await phone.press('SELECT')
  await phone.sees('Sun, 8 Mar (1:00 PM - 2:00 PM)')
  await phone.press(/Pay Securely/)
  await phone.press('Cash')
  await phone.press('Pay with Cash')
  await phone.sees('Order Received')
  await phone.sees('12:30 PM')

  await journeys.control('clock', { at: ride })
  await phone.page.clock.setSystemTime(ride)
  await phone.press('Back')
  await phone.sees(/^Delivery in [34] mins$/)
})

test('a double press on "Pay with Cash" places one pickup order', async () => {
  const phone = await openFilledCart(journeys, 2)
  await phone.press(/Pay Securely/)
  await phone.press('Cash')
  await phone.button('Pay with Cash').dblclick()
  await phone.sees('Order Received')
  expect(await journeys.sent('pay/process')).toHaveLength(1)
  // "Back" must not return to the payment.
  await phone.press('Back')
  await phone.sees('Welcome Asha')
  await phone.sees(/Order: #/)
})

test('without notifications, home page, order page and "My Orders" agree about an order that the outlet rejects', async () => {
  const phone = await openFilledCart(journeys, 1, 1, 'android', {
    async prepare(browser) {
      await browser.route('**/sandbox/push*', route => route.abort())
      await browser.clock.install({ time: tomorrowEvening() })
    },
  })
  await phone.press(/Pay Securely/)
  await phone.press('Cash')
  await phone.press('Pay with Cash')
  await phone.sees('Order Received')
  const order = (await phone.text(/^Order #/).innerText()).replace(/\D/g, '')
  const setStatus = (deliveryStatus: string) => journeys.control('record', { order, set: { deliveryStatus } })
  await phone.press('Back')
  await phone.sees(`Order: #${order}`)
  await phone.text(`Order #${order}`).waitFor({ state: 'hidden' })
  await phone.canPressAgain()
  await setStatus('2')
  await phone.page.clock.fastForward(60_000)
  await phone.button('Track Order').waitFor()

  await phone.press('Account')
  await phone.pressText('My Orders')
  await phone.sees('Out for Delivery')
  // The outlet corrects a mistake.
  await setStatus('7')
  await phone.page.clock.fastForward(60_000)
  await phone.sees(/^Prepared$/)
  await phone.page.getByRole('button', { name: 'View Order' }).filter({ visible: true }).first().click()
  await phone.sees(`Order #${order}`)
  await setStatus('4')
  await phone.page.clock.fastForward(20_000)
  await phone.sees('Sorry! Your order has been rejected')
  await phone.press('Back')
  await phone.text('Sorry! Your order has been rejected').waitFor({ state: 'hidden' })
  await phone.text(/^Prepared$/).waitFor({ state: 'hidden' })
  await phone.canPressAgain()
  await phone.press('Back')
  await phone.canPressAgain()
  await phone.back()
  await phone.sees('ORDER REJECTED')
})

test('a concern about a past order is sent once, after its order could be loaded', async () => {
  const phone = await journeys.openPhone({
    customer: '9876543210',
    phone: 'ios',
    position: { latitude: 18.529, longitude: 73.874 },
    stored: { order_type: '1', store_data: JSON.stringify({ id: '421' }) },
  })
  await phone.press('Account')
  await phone.pressText('My Orders')
  await phone.press('View Order')
  await phone.press('HELP')
  // The list can be closed without a choice.
  await phone.press(/^Select your concern/)
  await phone.press('Close')
  await phone.text('Select concern type').waitFor({ state: 'hidden' })
  await journeys.control('answer', { path: 'pay/getOrderInfo', status: 503 })
  await phone.press(/^Select your concern/)
  await phone.press(/^An order$/)
  await phone.hasSeen('Something went wrong')
  await phone.press(/^Select your concern/)
  await phone.press(/^An order$/)
  await phone.sees('Your Order ID')
  await phone.press('SUBMIT')
  await phone.hasSeen('We have your message. We will call you back today.')
  await phone.sees('Welcome Asha')
  expect(await journeys.sent('support/raiseConcern')).toHaveLength(1)
})
