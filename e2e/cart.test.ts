import { accessibilityIssues } from './accessibilityIssues'
import { openFilledCart } from './openFilledCart'
import type { Phone } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

/** The amount on the pay button */
async function total(phone: Phone): Promise<number> {
  const texts = await phone.button(/Pay Securely/).innerText()
  return Number(texts.match(/[\d.]+/g)?.at(-1))
}
const choice = (phone: Phone, name: RegExp, index = 0) =>
  phone.page.getByRole('radio', { name }).filter({ visible: true }).nth(index)

test('a promo code lowers the total, and the order gets a later slot', async () => {
  const phone = await openFilledCart(journeys, 1, 9)
  await phone.press('One Lava Cake more')
  await phone.field('10 Lava Cake').waitFor()
  const before = await total(phone)
  await phone.press(/^Apply /)
  await phone.button(/^Remove /).waitFor()
  expect(await total(phone)).toBeLessThan(before)

  await phone.press(/slot/)
  await choice(phone, /Deliver Later/).click()
  expect(await accessibilityIssues(phone.page)).toEqual([])
  // Take the second day: all its slots are free.
  await choice(phone, /(Sun|Mon|Tue|Wed|Thu|Fri|Sat)$/, 1).click()
  await phone.press('SELECT')
  await phone.sees(/\(\d.* - \d.*\)/)
  await phone.button(/Pay Securely/).waitFor()
})

test('quick edits with slow replies are all saved', async () => {
  const phone = await openFilledCart(journeys, 1)
  await phone.button(/Pay Securely/).waitFor()
  await journeys.control('answer', { path: 'client/cart', times: 3, delay: 800 })
  await phone.button('One Lava Cake more').dblclick()
  await phone.press(/address/)
  await choice(phone, /Work/).click()
  await phone.field('3 Lava Cake').waitFor()
  await phone.button(/Pay Securely/).waitFor()
  await phone.sees(/Looms Building/)
  const amount = await total(phone)
  await phone.page.goto(`${phone.origin}/cart/421/1`)
  await phone.field('3 Lava Cake').waitFor()
  await phone.sees(/Looms Building/)
  expect(await total(phone)).toBe(amount)
})

test('an address outside the delivery area can’t be chosen, a new one from the map can', async () => {
  const phone = await openFilledCart(journeys, 1)
  await phone.press(/address/)
  await phone.hasSeen('Not delivering to this address')
  // Playwright waits for an element to be enabled, and this one isn't: wait for the sheet's animation, then force the
  // press.
  const tooFar = choice(phone, /Aai and Baba/)
  await tooFar.hover()
  await tooFar.click({ force: true })
  await phone.press('Add New Address')
  // Go on before the name of the place has been loaded.
  await journeys.control('answer', { path: 'client/getGeocodeAddress', times: 3, delay: 1500 })
  await phone.press(/Search for area/)
  await phone.press(/Weavers Lane/)
  await phone.press(/Confirm location/)
  await phone.type('House / Flat / Block no.', 'Flat 7')
  await phone.press('Save Address')
  await phone.sees(/Flat 7/)
  await phone.button(/Pay Securely/).waitFor()
  expect((await journeys.sent('')).some(({ path }) => path.includes('8103'))).toBe(false)
})

test('the gift form keeps its text while the customer changes the address', async () => {
  const phone = await openFilledCart(journeys, 1)
  await phone.press(/gift/)
  await phone.type(/Recipient's Name/, 'Meera')
  await phone.press(/address/)
  await choice(phone, /Work/).waitFor()
  await phone.back()
  await choice(phone, /Work/).waitFor({ state: 'hidden' })
  expect(await phone.field(/Recipient's Name/).inputValue()).toBe('Meera')
  await phone.canPressAgain()
  await phone.press(/address/)
  await choice(phone, /Work/).click()
  await phone.sees(/Looms Building/)
  expect(await phone.field(/Recipient's Name/).inputValue()).toBe('Meera')
})

test('a promo code is applied although the customer leaves the list before the reply', async () => {
  const phone = await openFilledCart(journeys, 1, 3)
  await phone.press('View more offers')
  await journeys.control('answer', { path: 'client/applyPromo', held: 'after' })
  await phone.press('Apply COINBACK')
  await phone.back()
  await phone.sees('Bill Details')
  await journeys.control('release')
  await phone.button('Remove COINBACK').waitFor()
  await phone.button(/Pay Securely/).waitFor()
})

test('a sold-out item is named, and the others can be ordered', async () => {
  const phone = await openFilledCart(journeys, 1)
  await phone.press('Add Barbecue Wings')
  await phone.press(/Add item/)
  await phone.button('One Barbecue Wings more').waitFor()
  await journeys.control('record', { item: '2201', set: { status: '-1' } })
  await phone.press('One Barbecue Wings more')
  await phone.sees('Sold out today: 1 Lava Cake. It isn’t part of your order.')
  await phone.press('OK')
  await phone.press(/Pay Securely/)
  await phone.press('Cash')
  await phone.press('Pay with Cash')
  await phone.sees(/2 items/)
})
