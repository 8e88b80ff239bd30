import { sandboxSettings } from '../../sandbox/settings'
import type { PhoneSystem } from '../../scripts/phoneBuild'
import { evening } from '../openFilledCart'
import { startJourneys } from '../startJourneys'
import { NativePhone } from './NativePhone'

const journeys = startJourneys()
let phone: NativePhone | undefined
afterEach(() => phone?.switchOff())

test.each<PhoneSystem>(['android', 'ios'])('the app for %s takes an order', async system => {
  await journeys.control('reset')
  await journeys.control('clock', { at: evening() })
  phone = new NativePhone(system, {
    settings: sandboxSettings(journeys.origin()),
    stored: {
      user_data: JSON.stringify(await journeys.control('record', { customer: '9876543210' })),
      is_loggedin: 'true',
      store_data: JSON.stringify(await journeys.control('record', { outlet: '421' })),
      order_type: '2',
    },
  })
  await phone.press('Add Cheese Garlic Bread')
  await phone.press('Add item(s)')
  await phone.press(/View Cart/)
  await phone.press(/^Pay Securely/)
  await phone.press('Cash')
  await phone.press('Pay with Cash')
  await phone.sees('Order Received')
  expect(phone.errors).toEqual([])
})
