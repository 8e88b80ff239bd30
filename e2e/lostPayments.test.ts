import { holdNextReply } from './holdNextReply'
import { openFilledCart } from './openFilledCart'
import { payByCard, pressAtBank, waitForBankPage } from './payByCard'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

test('after a refused card payment, the same order is paid in cash', async () => {
  const phone = await openFilledCart(journeys, 1, 1, 'ios')
  await payByCard(phone)
  // On iPhones a window can only be opened right after a press, and preparing the payment takes too long.
  await phone.press('Continue')
  await pressAtBank(phone, 'Refuse')
  await phone.sees('Your order could not be placed!')
  await phone.press('Pay With Cash')
  await phone.press(/^Pay ₹.* With Cash$/)
  await phone.sees('Order Received')
})

test('a paid order is found although all status replies are lost', async () => {
  const phone = await openFilledCart(journeys, 1)
  await journeys.control('answer', { path: 'client/getOrderStatus', lost: 'before', times: 99 })
  await payByCard(phone)
  await pressAtBank(phone, 'Pay')
  await phone.sees('Order Received')
})

test.each(['lost', 'a page of HTML'])('an order placed in cash is found if the reply was %s', async reply => {
  const phone = await openFilledCart(journeys, 2)
  await phone.press(/Pay Securely/)
  await phone.press('Cash')
  await phone.page.route('**/pay/process?*', async route => {
    await route.fetch()
    await (reply === 'lost' ? route.abort() : route.fulfill({ contentType: 'text/html', body: '<h1>Busy</h1>' }))
  })
  await phone.press('Pay with Cash')
  await phone.sees('Order Received')
})

test('if the bank takes the money but never replies, going back shows the order', async () => {
  const phone = await openFilledCart(journeys, 1)
  await payByCard(phone)
  const isPaid = new Promise<void>(resolve => {
    void phone.context.route('**/gateway/pay', route => void route.fetch().then(() => resolve()))
  })
  await pressAtBank(phone, 'Pay')
  await isPaid
  // First cancel the dialog: the bank's page must stay open.
  await phone.back()
  await phone.press('No')
  const bank = await waitForBankPage(phone)
  expect(bank.isClosed()).toBe(false)
  await phone.back()
  await phone.press('Yes')
  await phone.sees('Order Received')
  expect(bank.isClosed()).toBe(true)
  expect(await phone.stored('added_menu_items')).toBe('[]')
  await phone.back()
  await phone.sees('Welcome Asha')
})

test('going back while a payment is being prepared does not open the bank’s page', async () => {
  const phone = await openFilledCart(journeys, 1)
  const deliverPayment = await holdNextReply(phone.context, 'pay/process')
  await payByCard(phone)
  await phone.back()
  await phone.press('Yes')
  await phone.sees('Bill Details')
  await deliverPayment()
  await phone.wait(500)
  expect(phone.context.pages()).toHaveLength(1)
})

test('an app that was closed during the payment check shows the order and an empty cart', async () => {
  const phone = await openFilledCart(journeys, 1)
  await journeys.control('answer', { path: 'client/getOrderStatus', held: 'after', times: 99 })
  await payByCard(phone)
  await pressAtBank(phone, 'Pay')
  await phone.sees('Checking payment status...')
  await phone.page.goto('about:blank')
  await journeys.control('release')
  await phone.page.goto(phone.origin)
  await phone.sees(/Order: #/)
  expect(await phone.stored('added_menu_items')).toBe('[]')
})
