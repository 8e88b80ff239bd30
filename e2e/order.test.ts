import { openFilledCart } from './openFilledCart'
import { waitForBankPage, payByCard, pressAtBank } from './payByCard'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

/** In front of a cart, with the way through the card form and the bank's page. */
async function openCart(orderType: 1 | 2, kind?: 'ios') {
  const phone = await openFilledCart(journeys, orderType, 1, kind)
  return Object.assign(phone, {
    pressAtBank: (answer: 'Pay' | 'Refuse') => pressAtBank(phone, answer),
    payByCard: () => payByCard(phone),
  })
}

test('a delivery paid by card is followed to the door, also after a reload, then rated and ordered again', async () => {
  const phone = await openCart(1)
  await phone.payByCard()
  await phone.pressAtBank('Pay')
  await phone.sees('Order Received')
  expect(await phone.stored('added_menu_items')).toBe('[]')
  expect(JSON.stringify(await journeys.sent(''))).not.toContain('4111111111111111')

  // The page also looks for news by itself, and may be quicker than the press.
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
  await phone.sees('Please rate the food')
  for (const question of ['Rate the Food?', 'How was your app experience?', 'How was the delivery experience?'])
    await phone.page.getByRole('radiogroup', { name: question }).getByRole('radio', { name: '5 stars' }).click()
  await phone.canPressAgain()
  await phone.press('Submit Review')
  await phone.press('Done')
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

test('a pick-up is paid in cash, once, however often it is pressed', async () => {
  const phone = await openCart(2)
  await phone.press(/Pay Securely/)
  await phone.press('Cash')
  await phone.button('Pay with Cash').dblclick()
  await phone.sees('Order Received')
  expect(await journeys.sent('pay/process')).toHaveLength(1)
  // Nothing leads back into the payment.
  await phone.press('Back')
  await phone.sees('Welcome Asha')
  await phone.sees(/Order: #/)
})

test('a refused payment says so, and the same order is paid in cash', async () => {
  const phone = await openCart(1, 'ios')
  await phone.payByCard()
  // Browsers on iPhones have forgotten the press when the payment is prepared: the bank's window needs one of its own.
  await phone.press('Continue')
  await phone.pressAtBank('Refuse')
  await phone.sees('Your order could not be placed!')
  await phone.press('Pay With Cash')
  await phone.press(/^Pay ₹.* With Cash$/)
  await phone.sees('Order Received')
})

test('money that has gone through counts, although the first answer about it was lost', async () => {
  const phone = await openCart(1)
  await phone.payByCard()
  await journeys.control('answer', { path: 'client/getOrderStatus', lost: 'before' })
  await phone.pressAtBank('Pay')
  await phone.sees('Order Received')
  // The order itself has told it.
  expect(await journeys.sent('client/getOrderStatus')).toHaveLength(1)
})

test.each(['lost', 'a page of HTML'])('an order placed in cash is found, although the answer was %s', async answer => {
  const phone = await openCart(2)
  await phone.press(/Pay Securely/)
  await phone.press('Cash')
  await phone.page.route('**/pay/process?*', async route => {
    await route.fetch()
    await (answer === 'lost' ? route.abort() : route.fulfill({ contentType: 'text/html', body: '<h1>Busy</h1>' }))
  })
  await phone.press('Pay with Cash')
  await phone.sees('Order Received')
})

test('a bank that takes the money and never answers: the way back leads to the order', async () => {
  const phone = await openCart(1)
  await phone.payByCard()
  const isPaid = new Promise<void>(resolve => {
    void phone.context.route('**/gateway/pay', route => void route.fetch().then(() => resolve()))
  })
  await phone.pressAtBank('Pay')
  await isPaid
  // The first press was a mistake.
  await phone.back()
  await phone.press('No')
  expect((await waitForBankPage(phone)).isClosed()).toBe(false)
  await phone.back()
  await phone.press('Yes')
  await phone.sees('Order Received')
  expect(await phone.stored('added_menu_items')).toBe('[]')
  await phone.back()
  await phone.sees('Welcome Asha')
})

test('whoever goes back while the payment is being prepared is not led to the bank', async () => {
  const phone = await openCart(1)
  await journeys.control('answer', { path: 'pay/process', delay: 5000 })
  const answer = phone.page.waitForResponse(/pay\/process/)
  await phone.payByCard()
  await phone.back()
  await phone.press('Yes')
  await phone.sees('Bill Details')
  await (await answer).finished()
  await phone.wait(500)
  expect(phone.context.pages()).toHaveLength(1)
})

test('an app that was closed before it heard of its payment shows the order, and no cart', async () => {
  const phone = await openCart(1)
  await phone.payByCard()
  await phone.pressAtBank('Pay')
  await phone.sees('Checking payment status...')
  await phone.page.goto(phone.origin)
  await phone.sees(/Order: #/)
  expect(await phone.stored('added_menu_items')).toBe('[]')
})

test('help with a former order reaches the platform, once it is told what it is about', async () => {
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
  // Whoever doesn't find it in the list can leave it.
  await phone.press(/^Select your concern/)
  await phone.press('Close')
  await phone.text('Select concern type').waitFor({ state: 'hidden' })
  await journeys.control('answer', { path: 'pay/getOrderInfo', status: 503 })
  await phone.press(/^Select your concern/)
  await phone.press(/^An order$/)
  await phone.sees('Something went wrong')
  await phone.press(/^Select your concern/)
  await phone.press(/^An order$/)
  await phone.sees('Your Order ID')
  await phone.press('SUBMIT')
  await phone.sees('We have your message and will call you back today.')
  await phone.sees('Welcome Asha')
  expect(await journeys.sent('support/raiseConcern')).toHaveLength(1)
})
