/*
 * Plays customer journeys through the app's bundle on a `NativePhone`, with `startJourneys`
 * providing the origin and the customer's records. Every test opens its own phone, already signed
 * in, and each step builds on the screen that the last one left. A final check of `errors` also
 * covers the screens on the way, because `press`, `type` and `sees` add the buttons that VoiceOver
 * can't reach.
 */
import { sandboxSettings } from '../../sandbox/settings'
import type { PhoneSystem } from '../../scripts/phoneBuild'
import { tomorrowEvening } from '../openFilledCart'
import { startJourneys } from '../startJourneys'
import { NativePhone } from './NativePhone'

const journeys = startJourneys()
/**
 * Kept outside the tests so that `afterEach` can stop the app even when a test fails halfway.
 */
let phone: NativePhone | undefined
afterEach(() => phone?.switchOff())

/** Opens the home screen for a returning customer, in the evening. */
async function openPhone(system: PhoneSystem, settings: Record<string, string> = {}) {
  await journeys.control('reset')
  await journeys.control('clock', { at: tomorrowEvening() })
  // The stored data has to be complete before `open`, which already runs the bundle and opens the
  // first window. The caller's settings come last to replace the sandbox's.
  phone = await NativePhone.open(system, {
    settings: { ...sandboxSettings(journeys.origin()), ...settings },
    stored: {
      user_data: JSON.stringify(await journeys.control('record', { customer: '9876543210' })),
      is_loggedin: 'true',
      store_data: JSON.stringify(await journeys.control('record', { outlet: '421' })),
      order_type: '2',
    },
  })
  return phone
}

const systems: PhoneSystem[] = ['android', 'ios']

test.each(systems)('on %s, a customer pays by card, then follows links and notifications', async system => {
  const phone = await openPhone(system)
  await phone.press('Add Cheese Garlic Bread')
  await phone.sees('Add item(s)')
  // `offers` looks once without waiting, so it relies on the `sees` before it.
  expect(phone.offers('Search')).toBe(false)
  await phone.press('Add item(s)')
  await phone.press(/View Cart/)
  await phone.press(/^Pay Securely/)
  await phone.press('Add New Debit Card')
  await phone.type("Card Holder's Name", 'Asha Kulkarni')
  await phone.press('Proceed to Pay')
  await phone.sees('Please enter the CVV')
  // Without this pause, the button could ignore the second press.
  await phone.canPressAgain()
  await phone.type('Card Number', '4111111111111111')
  await phone.type('Expiry Date', '1299')
  await phone.type('CVV', '123')
  await phone.press('Proceed to Pay')
  await phone.sees('Order Received')
  for (const message of ['Please enter the CVV', 'Your Order Is Placed Successfully.'])
    expect(phone.announcements.filter(spoken => spoken === message)).toHaveLength(1)

  // Android's new window asks for the notification or link that opened it, while an iPhone gets an
  // event on the screen it was left on.
  phone.reopen({ notification: { id: '1', data: { tg: 'upcoming_reservation' } } })
  await phone.sees('My Reservations')
  phone.reopen({ link: `${journeys.origin()}/store-locator` })
  await phone.sees('Select an Outlet')
  phone.reopen()
  // On iPhones the app is still on the same screen.
  await phone.sees(system === 'android' ? 'Cheese Garlic Bread' : 'Select an Outlet')
  phone.reopen({ notification: { id: '2', data: { tg: 'refer_and_earn' } } })
  // The notification is handled after an outlet has been chosen.
  if (system === 'ios') await phone.press(/^Brivola Banyan Park/)
  await phone.sees('How to refer?')
  phone.reopen({ link: `${journeys.origin()}/store-locator` })
  await phone.sees('Select an Outlet')
  phone.reopen({ link: `${journeys.origin()}/order/river-bend` })
  await phone.sees('Search Menu')
  expect(phone.errors).toEqual([])
})

test('VoiceOver reaches the buttons on all cards of the home screen and of past orders', async () => {
  const phone = await openPhone('ios')
  await phone.sees('Explore Now')
  await phone.press('Account')
  await phone.press('My Orders')
  await phone.press('View Order')
  // Waits for the order to render, so that its buttons are checked too.
  await phone.sees(/^Order #/)
  expect(phone.errors).toEqual([])
})

// Without `FACEBOOK_APP_ID`, the fakes punish careless use: Android's event logger throws on
// access, and tracking requests on iPhones cause an unhandled rejection.
test.each(systems)('on %s, the app starts without the optional keys', async system => {
  const phone = await openPhone(system, { FACEBOOK_APP_ID: '', SENTRY_DSN_KEY: '' })
  await phone.sees('Cheese Garlic Bread')
  expect(phone.errors).toEqual([])
})

test('crash reports contain no phone number and no token, and nothing from before a sign-out', async () => {
  const phone = await openPhone('ios', { SENTRY_DSN_KEY: 'https://key@crashes.example/1' })
  const breadcrumbs = () => JSON.stringify(phone.breadcrumbs)
  await phone.press('Account')
  await phone.sees('+91-9876543210')
  // Proves that breadcrumbs are recorded at all. Otherwise the next check would pass on an empty
  // list.
  expect(breadcrumbs()).toContain('Running')
  expect(breadcrumbs()).not.toMatch(/9876543210|sandbox-token/)
  await phone.press('Log Out')
  await phone.sees('Cheese Garlic Bread')
  expect(breadcrumbs()).not.toContain('Running')
})
