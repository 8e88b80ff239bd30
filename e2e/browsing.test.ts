import type { Phone } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

/** The home screen at an outlet that never closes, whose record says this as well */
async function openHome(outlet: object = {}): Promise<Phone> {
  const phone = await journeys.openPhone({
    customer: '9876543210',
    position: { latitude: 18.529, longitude: 73.874 },
    stored: { store_data: '{"id":"421"}', order_type: '1' },
  })
  await journeys.control('record', { outlet: '421', set: outlet })
  await phone.page.reload()
  await phone.sees('Welcome Asha')
  return phone
}
const openTab = (phone: Phone, name: string | RegExp) => phone.page.getByRole('tab', { name }).click()

/** A section through the index of the menu */
async function openSection(phone: Phone, name: string) {
  await openTab(phone, 'Menu')
  await phone.press('All sections of the menu')
  await phone.pressText(name)
  await phone.button('Back').waitFor()
}

/** As quickly as the card counts */
async function addOneMore(phone: Phone, unit: number) {
  await phone.press('Add one more Lava Cake')
  await phone.field(`${unit} in the cart`).waitFor()
}

test('ten quick adds are ten lines, also after a reload', async () => {
  const phone = await openHome()
  await openSection(phone, 'Desserts')
  await phone.press('Add Lava Cake')
  for (let unit = 2; unit <= 10; unit++) await addOneMore(phone, unit)
  await phone.sees('10 items')
  await phone.sees('₹ 1090')
  await phone.page.reload()
  await openTab(phone, 'Menu')
  await phone.sees('10 items')
  expect(JSON.parse((await phone.stored('added_menu_items')) ?? '[]')).toHaveLength(10)
})

test('the menu goes on to its last dish, though a long name runs through the header', async () => {
  const phone = await openHome({ locality: 'Banyan Park, opposite the planetarium and its gardens' })
  await openTab(phone, 'Menu')
  await phone.button('All sections of the menu').waitFor()
  await phone.page.mouse.move(200, 600)
  while (!(await phone.text('Glazed Doughnuts').isVisible())) await phone.page.mouse.wheel(0, 1500)
})

test('of three cakes in stock a fourth can’t be ordered, and none once they are gone', async () => {
  const phone = await openHome({ inventoryFlow: 1 })
  await journeys.control('record', { item: '2201', set: { quantity: '3', iQty: '3' } })
  await phone.page.reload()
  await openSection(phone, 'Desserts')
  await phone.press('Add Lava Cake')
  for (let unit = 2; unit <= 3; unit++) await addOneMore(phone, unit)
  await phone.press('Add one more Lava Cake')
  await phone.sees('Sorry, you cannot add more items')
  await journeys.control('record', { item: '2202', set: { status: '-1' } })
  await phone.press('Add Walnut Brownie')
  await phone.sees('Item Out of Stock')
  await phone.sees('3 items')
})

test('a double tap opens one section and nothing in it; another one closes it alone', async () => {
  const phone = await openHome()
  await openTab(phone, 'Menu')
  await phone.press('All sections of the menu')
  await phone.text('Desserts').dblclick()
  await phone.button(/^Drinks/).click()
  await phone.sees('Cappuccino')
  await phone.button('Back').dblclick()
  await phone.button('Add Lava Cake').waitFor()
})

test('a menu that opens category by category', async () => {
  const phone = await openHome({ feedFlow: '1' })
  await openTab(phone, 'Categories')
  // The answer for the section that was left comes last.
  await phone.button('Add Two Medium Pizzas').waitFor()
  await journeys.control('answer', { path: 'client/getSectionVariantsFeed', delay: 5000, times: 1 })
  const asked = phone.page.waitForRequest(/getSectionVariantsFeed/)
  await openTab(phone, 'Drinks')
  await openTab(phone, 'Desserts')
  await phone.press('Add Lava Cake')
  await (await (await asked).response())?.finished()
  await phone.button('Add one more Lava Cake').waitFor()
  await phone.sees('1 item')
  await phone.press(/All Categories/)
  await phone.pressText('Drinks')
  await phone.page.getByRole('radio', { name: 'List' }).filter({ visible: true }).click()
  await phone.press('Back')
  await phone.press('Back')
  await phone.sees('Welcome Asha')
})

test('an outlet whose records are half filled in is a place to order from like any other', async () => {
  const phone = await journeys.openPhone({
    customer: '9876543210',
    position: { latitude: 17.4363, longitude: 78.5014 },
    stored: { store_data: '{"id":"443"}', order_type: '1' },
  })
  await journeys.control('record', {
    outlet: '443',
    set: {
      onlineOrdersStartHours: '0',
      onlineOrdersStartMins: '0',
      onlineOrdersEndHours: '23',
      onlineOrdersEndMins: '59',
    },
  })
  await phone.page.reload()
  await phone.sees('Welcome Asha')
  await openSection(phone, 'Breads, Sides, Dips and Everything Else')
  await phone.press(/^Add Garlic Bread/)
  await phone.press('Add item(s)')
  await phone.press(/View Cart/)
  await phone.field(/^1 Garlic Bread/).waitFor()
  await phone.button(/Pay Securely/).waitFor()
})
