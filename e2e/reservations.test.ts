import { lavaCake } from './openFilledCart'
import { payByCard, pressAtBank } from './payByCard'
import type { Phone, PhoneOptions } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

const momentOf = (at: string) => `${at.replace(' ', 'T')}:00+05:30`

/** Sets the clocks of the server and the phone. */
async function setTime(phone: Phone, at: string) {
  await journeys.control('clock', { at })
  await phone.page.clock.setSystemTime(momentOf(at))
}

/** Opens an outlet with reservations and bill payments, in the evening. */
async function openOutlet(options: PhoneOptions = {}) {
  const outlet = await journeys.control('record', { outlet: '422' })
  const at = '2026-03-09 18:00'
  return journeys.openPhone({
    customer: '9876543210',
    position: { latitude: 18.5051, longitude: 73.8409 },
    serverTime: at,
    ...options,
    stored: { store_data: JSON.stringify(outlet), order_type: '2', ...options.stored },
  })
}

/** Reserves a table for eight o'clock, and returns to the home screen. */
async function book(guests: string | RegExp, zone?: string) {
  const phone = await openOutlet({ timeZone: zone })
  await phone.press('Account')
  await phone.pressText('Make a Reservation')
  await phone.press('Select Guests')
  await phone.press(guests)
  await phone.press('8:00 PM')

  await journeys.control('answer', { path: 'client/addReservation', msg: 'The book of tables is being ruled.' })
  await phone.press('Reserve a Table')
  await phone.press('Confirm Reservation')
  await phone.sees('The book of tables is being ruled.')
  await phone.press('Dismiss')
  await phone.text('The book of tables is being ruled.').waitFor({ state: 'hidden' })
  await phone.press('Reserve a Table')
  await phone.button('Confirm Reservation').dblclick()
  await phone.sees('Reservation Request Submitted')
  expect(await journeys.sent('client/addReservation')).toHaveLength(2)
  await phone.press('Back')
  await phone.sees('My Reservations')
  await phone.canPressAgain()
  await phone.press('Back')
  await phone.sees('Pending')
  await phone.sees('8:00 PM, 9 Mar')
  return phone
}

/** Opens another page and returns, so that the home screen reloads its data. */
async function lookAgain(phone: Phone) {
  await phone.press('Account')
  await phone.sees('My Reservations')
  await phone.canPressAgain()
  await phone.press('Back')
}

test('a reservation is confirmed, and the bill paid', async () => {
  const phone = await book(/^5 guests/)
  await setTime(phone, '2026-03-09 18:45')
  await lookAgain(phone)
  await phone.sees('Confirmed')
  await setTime(phone, '2026-03-09 20:05')
  await lookAgain(phone)
  await phone.press('Direct Pay')
  await phone.type('Bill amount', '1250')
  await phone.field('Bill amount').press('Enter')
  await phone.sees(/Yay! You are saving ₹125/)
  await payByCard(phone)
  await pressAtBank(phone, 'Pay')
  await phone.sees('Bill Cleared')
  await phone.sees('Brivola River Bend')
  await phone.sees('₹ 1125')
  await phone.press('Back')
  await phone.button('Directions').waitFor()
})

test('a customer who confirms being at the outlet pays a bill without a reservation, and keeps the food cart', async () => {
  const phone = await openOutlet({
    position: { latitude: 18.5061, longitude: 73.8419 },
    stored: { added_menu_items: JSON.stringify([lavaCake]) },
  })
  await phone.openTab('Pay')
  const amount = phone.field('Bill amount')
  await amount.click()
  // The keyboard covers half of a small screen, and the browser scrolls the field into view.
  await phone.page.setViewportSize({ width: 360, height: 330 })
  await amount.evaluate(field => field.scrollIntoView({ block: 'center' }))
  await phone.wait(300)
  await phone.page.keyboard.type('850')
  await phone.page.setViewportSize({ width: 360, height: 640 })
  await phone.press(/Pay Securely/)
  await phone.sees("You're 153 metres away from the outlet")
  await phone.press('Pay Securely')
  await phone.page.getByRole('checkbox').click()
  await phone.canPressAgain()
  await payByCard(phone)
  await pressAtBank(phone, 'Pay')
  await phone.sees('Bill Cleared')
  expect(await journeys.sent('client/createTessaraPayCart')).toMatchObject([{ fields: { orderAmount: '850' } }])
  expect(await phone.stored('added_menu_items')).toContain('Lava Cake')
})

test('a reservation for too many guests is rejected and listed under "Past"', async () => {
  // The outlet's time zone counts, not the phone's.
  const phone = await book('15 guests', 'America/New_York')
  await setTime(phone, '2026-03-09 18:45')
  await lookAgain(phone)
  await phone.sees('Rejected')
  await phone.press('Details')
  await phone.sees('Reservation Request Rejected')
  await phone.press('Back')
  await setTime(phone, '2026-03-09 23:00')
  await phone.press('Account')
  await phone.pressText('My Reservations')
  await phone.sees('No Upcoming Reservations Found!')
  await phone.openTab('Past')
  await phone.sees('15 guests')
  await phone.sees('Rejected')
})
