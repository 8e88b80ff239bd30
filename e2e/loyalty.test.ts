import { lavaCake, openFilledCart } from './openFilledCart'
import type { Phone } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

/** Drags the slider of a reward to its end. */
async function swipe({ page }: Phone, reward: number) {
  const rail = page.getByRole('button', { name: /^(Swipe to collect|Processing)$/ }).nth(reward)
  await rail.scrollIntoViewIfNeeded()
  const box = (await rail.boundingBox())!
  const y = box.y + box.height / 2
  await page.mouse.move(box.x + 15, y)
  await page.mouse.down()
  await page.mouse.move(box.x + 15 + box.width, y, { steps: 8 })
  await page.mouse.up()
}
const payButton = /Pay Securely/

test('a reward is collected once, and its code gives a discount', async () => {
  const phone = await openFilledCart(journeys, 2, 4)
  await phone.sees(payButton)
  await phone.press(/^Back$/)
  await phone.openTab('BV Rewards')
  await phone.sees('₹75 off your order')

  await journeys.control('answer', { path: 'client/purchase_rewards', msg: 'Not now.' })
  await swipe(phone, 1)
  await phone.sees('Not now.')
  expect(await phone.text('Reward Details').count()).toBe(0)
  await phone.press('Dismiss')
  await phone.text('Not now.').waitFor({ state: 'hidden' })

  await journeys.control('answer', { path: 'client/purchase_rewards', held: 'after' })
  await swipe(phone, 1)
  await swipe(phone, 1)
  await journeys.control('release')
  await phone.sees('Reward Details')
  expect(await journeys.sent('client/purchase_rewards')).toHaveLength(2)
  const code = await phone.text(/^TREAT\d+$/).textContent()
  await phone.press('Copy and Continue')
  await phone.page.getByRole('tab', { name: 'Menu', selected: true }).waitFor()

  await phone.openTab('Cart')
  await phone.press('View more offers')
  await phone.page.getByPlaceholder('Enter promo code').fill(code!)
  await phone.page.getByText('Apply', { exact: true }).filter({ visible: true }).first().click()
  await phone.sees(/You saved ₹75/)
})

test('a swipe without a connection buys nothing, also later, even if the customer has such a reward', async () => {
  const phone = await openFilledCart(journeys, 2, 4)
  await phone.press(/^Back$/)
  await phone.openTab('BV Rewards')
  await phone.sees('₹75 off your order')
  await swipe(phone, 1)
  await phone.sees('Reward Details')
  await phone.press('Close')
  await phone.text('Reward Details').waitFor({ state: 'hidden' })
  const sent = async () => (await journeys.sent('client/purchase_rewards')).length
  const before = await sent()
  await phone.context.setOffline(true)
  await swipe(phone, 1)
  await phone.sees('No internet connection')
  await phone.press('Dismiss')
  await phone.context.setOffline(false)
  await phone.text('No internet connection').waitFor({ state: 'hidden' })
  await swipe(phone, 1)
  await phone.sees('Reward Details')
  expect(await sent()).toBe(before + 1)
})

test('an order brings coins for the next one and a scratch card with a promo code', async () => {
  const phone = await openFilledCart(journeys, 2, 5)
  await phone.sees(payButton)
  await phone.press(payButton)
  await phone.press('Cash')
  await phone.press('Pay with Cash')
  const order = (await phone.text(/^Order #/).innerText()).replace(/\D/g, '')
  await phone.press(/Reveal Now/)
  await phone.press('Tap to Collect')
  await phone.sees(/^DOOR\d+$/)

  await journeys.control('clock', { minutes: 10 })
  const lines = JSON.stringify(Array.from({ length: 5 }, () => lavaCake))
  await phone.page.evaluate(value => localStorage.setItem('added_menu_items', value), lines)
  await phone.page.goto(`${phone.origin}/cart/421/2`)
  // 260 coins from before, and 5 % of ₹603
  await phone.sees(/Available Brivola Coins: 290/)
  await phone.field('Use coins').click()
  await phone.sees(/- ₹109/)
  await phone.press(/^Back$/)
  await phone.openTab('BV Rewards')
  await phone.pressText('View History')
  await journeys.control('answer', { path: 'client/removeWallet', lost: 'after' })
  await phone.press('Remove from Cart')
  await phone.sees('Removed from Cart')
  await phone.press('Done')
  await phone.field('290 Brivola Coins').waitFor()
  // The outlet corrects a mistake: the balance follows, not only the list below it.
  await journeys.control('record', { order, set: { deliveryStatus: '4' } })
  await journeys.control('push', { customer: '9876543210', data: { tg: 'refresh_order', url: order } })
  await phone.field('260 Brivola Coins').waitFor()
})
