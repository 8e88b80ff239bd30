import { sandboxSettings } from '../../sandbox/settings'
import type { PhoneSystem } from '../../scripts/phoneBuild'
import { tomorrowEvening } from '../openFilledCart'
import { startJourneys } from '../startJourneys'
import { NativePhone } from './NativePhone'

const journeys = startJourneys()
let phone: NativePhone | undefined
afterEach(() => phone?.switchOff())

/** A returning customer on the home screen, in the evening */
async function openPhone(system: PhoneSystem, settings: Record<string, string> = {}) {
  await journeys.control('reset')
  await journeys.control('clock', { at: tomorrowEvening() })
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

test.each(systems)('the app for %s takes an order and a card, and follows links and notifications', async system => {
  const phone = await openPhone(system)
  await phone.press('Add Cheese Garlic Bread')
  await phone.sees('Add item(s)')
  expect(phone.offers('Search')).toBe(false)
  await phone.press('Add item(s)')
  await phone.press(/View Cart/)
  await phone.press(/^Pay Securely/)
  await phone.press('Add New Debit Card')
  await phone.type("Card Holder's Name", 'Asha Kulkarni')
  await phone.type('Card Number', '4111111111111111')
  await phone.type('Expiry Date', '1299')
  await phone.type('CVV', '123')
  await phone.press('Proceed to Pay')
  await phone.sees('Order Received')

  phone.reopen({ notification: { id: '1', data: { tg: 'upcoming_reservation' } } })
  await phone.sees('My Reservations')
  phone.reopen({ link: `${journeys.origin()}/store-locator` })
  await phone.sees('Select an Outlet')
  phone.reopen()
  // An iPhone's app is still where it was.
  await phone.sees(system === 'android' ? 'Cheese Garlic Bread' : 'Select an Outlet')
  phone.reopen({ notification: { id: '2', data: { tg: 'refer_and_earn' } } })
  // It is followed as soon as the outlet is chosen.
  if (system === 'ios') await phone.press(/^Brivola Banyan Park/)
  await phone.sees('How to refer?')
  expect(phone.errors).toEqual([])
})

test.each(systems)('the app for %s does without the keys that a build may lack', async system => {
  const phone = await openPhone(system, { FACEBOOK_APP_ID: '', SENTRY_DSN_KEY: '' })
  await phone.sees('Cheese Garlic Bread')
  expect(phone.errors).toEqual([])
})
