import type { Page } from 'playwright-core'
import type { Phone } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()
const near = { latitude: 18.529, longitude: 73.874 }

/** Finds elements by what a screen reader says of them. */
const screenReader = (phone: Phone) => ({
  find: (role: Parameters<Page['getByRole']>[0], name?: string | RegExp) =>
    phone.page.getByRole(role, { name }).filter({ visible: true }),
  hasFocus: (name: string) =>
    phone.until(async () => {
      const focused = phone.page.locator(':focus')
      return [await focused.getAttribute('aria-label'), await focused.textContent()].includes(name)
    }),
})

test('a pizza can be ordered and followed by roles, names and states alone', async () => {
  const phone = await journeys.openPhone({ position: near })
  const { page } = phone
  const { find, hasFocus } = screenReader(phone)
  const dialog = page.getByRole('dialog').last()

  await find('textbox', 'Phone number').fill('9876543210')
  await find('button', 'Send OTP').click()
  await find('textbox', 'Code').fill(await journeys.code('9876543210'))
  await find('button', 'Continue').click()
  await dialog.getByRole('button', { name: 'Delivery' }).click()
  await dialog.getByRole('button', { name: 'PROCEED' }).click()

  await find('tab', 'Menu').click()
  await find('button', 'All sections of the menu').click()
  await dialog.getByRole('button', { name: /^Classic Veg Pizzas/ }).click()
  await dialog.getByRole('button', { name: 'Margherita' }).click()
  await hasFocus('Classic Veg Pizzas')
  await find('heading', 'MARGHERITA').first().waitFor()
  await find('button', /^Add Margherita, Medium/).click()
  await dialog.getByRole('radio', { name: /^Cheese Burst/ }).click()
  await dialog.getByRole('checkbox', { name: /Mushroom/ }).click()
  await dialog.getByRole('checkbox', { name: /Mushroom/, checked: true }).waitFor()
  await dialog.getByRole('button', { name: /^Add/ }).click()

  await find('button', /View Cart/).click()
  await hasFocus('Cart, Brivola Banyan Park')
  await find('button', /^GST/).click()
  await dialog.getByRole('button', { name: 'Close' }).click()
  await find('button', /^Apply /).click()
  await find('alert').getByText('You just saved').waitFor()
  await find('button', /^Remove /).waitFor()
  await find('button', /^Pay Securely/).click()
  await hasFocus('Payment, Brivola Banyan Park')
  await find('button', 'Cash').click()
  await dialog.getByRole('button', { name: 'Pay with Cash' }).click()
  await hasFocus('Your Order Is Placed Successfully.')
  await hasFocus('Order #610001')

  const steps = () => Promise.all(['Done', 'Not yet'].map(name => find('img', name).count()))
  expect(await steps()).toEqual([1, 4])
  await journeys.control('clock', { minutes: 60 })
  const delivered = find('status').getByRole('heading', { name: 'Yay! Your order has been delivered!' })
  // The button disappears if the page has just polled the status itself.
  await Promise.race([find('button', 'Refresh').click(), delivered.waitFor()])
  await delivered.waitFor()
  expect(await steps()).toEqual([5, 0])
})

test('"Back" returns the focus to what was pressed, and a field keeps the focus when its page opens', async () => {
  const phone = await journeys.openPhone({
    customer: '9876543210',
    position: near,
    stored: { order_type: '1', store_data: JSON.stringify({ id: '421' }) },
  })
  const { find, hasFocus } = screenReader(phone)
  await hasFocus('Welcome Asha')
  await find('button', 'Account').click()
  await hasFocus('Asha Kulkarni')
  await find('button', 'My Orders').click()
  await find('heading', 'My Orders').and(phone.page.locator(':focus')).waitFor()
  await phone.back()
  await find('button', 'My Orders').and(phone.page.locator(':focus')).waitFor()
  await phone.back()
  await hasFocus('Account')

  await find('button', 'Search').first().click()
  await find('heading', 'Search Menu').waitFor()
  await phone.wait(500)
  expect(await phone.page.locator(':focus').getAttribute('aria-label')).toBe('Search for items or more...')
  await phone.back()
  await hasFocus('Search')
})

test('the focus stays near a button that disappears when it is pressed', async () => {
  const phone = await journeys.openPhone({
    customer: '9876543210',
    position: near,
    stored: { order_type: '1', store_data: JSON.stringify({ id: '421' }) },
  })
  const { hasFocus } = screenReader(phone)
  const press = (name: string | RegExp) => phone.button(name).press('Enter')
  await phone.openTab('Menu')
  await press(/^Lava Cake/)
  await press(/^Add$/)
  await hasFocus('Add one')
  await press('Remove one')
  await hasFocus('Add')
  await phone.page.keyboard.press('Enter')
  await hasFocus('Add one')
  await press('Close')

  await press(/View Cart/)
  await press('One Lava Cake less')
  await phone.sees('Your Cart Is Empty')
  await hasFocus('Cart, Brivola Banyan Park')
})
