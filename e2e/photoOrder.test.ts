import { startJourneys } from './startJourneys'

const journeys = startJourneys()

test('a photo order is sent with its image, slot and address', async () => {
  const phone = await journeys.openPhone({
    customer: '9876543210',
    phone: 'ios',
    position: { latitude: 18.529, longitude: 73.874 },
    stored: { order_type: '1', store_data: JSON.stringify({ id: '421' }) },
  })
  const chooser = phone.page.waitForEvent('filechooser')
  await phone.press('In a hurry?')
  const files = await chooser
  await files.setFiles('App/Assets/Launch/icon.png')
  await phone.press('UPLOAD')
  await phone.press('Select Delivery Slot')
  await phone.press(/^Slot date/)
  await phone.page.getByRole('radio').filter({ visible: true }).last().click()
  await phone.press('SELECT')
  await phone.press('Select Delivery Address')
  await phone.pressText('Home')
  await journeys.control('answer', { path: 'client/createUploadedListOrder', lost: 'before' })
  await phone.press('PAY SECURELY')
  await phone.sees('Your Order May Have Arrived')
  await phone.press('OK')
  await phone.press('PAY SECURELY')
  await phone.hasSeen('Place order successfully')
  await phone.sees('Welcome Asha')
  const [, order] = await journeys.sent('client/createUploadedListOrder')
  expect(order.fields).toMatchObject({ image: 'list-1.png', orderType: '1' })
  expect(order.fields.deliveryAddressId).toBeTruthy()
})
