import { allRoutes, routesWithoutRequests } from './allRoutes'
import { navigate } from './navigate'
import type { Phone } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()
const PHONE_COUNT = 4
const position = { latitude: 18.529, longitude: 73.874 }

const openHome = async () => {
  const phone = await journeys.openPhone({
    customer: '9876543210',
    phone: 'ios',
    position,
    stored: {
      order_type: '1',
      store_data: JSON.stringify({ id: '421' }),
      user_location: JSON.stringify(position),
      area_data: JSON.stringify({ area_id: '1', url: 'pune', name: 'Pune' }),
      added_menu_items: JSON.stringify([{ itemId: '2201', parentItemId: '0', itemPrice: '109', subItems: [] }]),
    },
  })
  await phone.sees('Welcome Asha')
  return phone
}

/** Returns a function that blocks all requests to the server, or lets them through again. Scripts still load. */
async function controlConnection(phone: Phone) {
  let isServerDown = false
  await phone.page.route('**', route => {
    const isApiRequest = ['fetch', 'xhr'].includes(route.request().resourceType())
    const isFile = new URL(route.request().url()).pathname.endsWith('.js')
    return isServerDown && isApiRequest && !isFile ? route.abort() : route.continue()
  })
  return (isDown: boolean) => void (isServerDown = isDown)
}

const content = ({ page }: Phone, expected: string | RegExp) =>
  page
    .getByText(expected)
    .or(page.getByPlaceholder(expected))
    .or(page.getByAltText(expected))
    .filter({ visible: true })
    .last()

test('each page that could not load offers "Try Again", which loads it', async () => {
  const pages = Object.entries(allRoutes).filter(([route]) => !routesWithoutRequests.has(route))
  const phones: Phone[] = []
  while (phones.length < PHONE_COUNT) phones.push(await openHome())
  async function openNext(phone: Phone, setServerDown: (isDown: boolean) => void) {
    const [route, [parameters, expected]] = pages.shift()!
    const waitFor = (text: string, locator = phone.text(text)) =>
      locator.waitFor().catch(() => {
        throw new Error(`${route} doesn't show "${text}".`)
      })
    setServerDown(true)
    await navigate(phone, { by: 'push', route, parameters })
    await waitFor('Try Again')
    expect([route, await content(phone, expected).count()]).toEqual([route, 0])
    setServerDown(false)
    await phone.press('Try Again')
    await waitFor(String(expected), content(phone, expected))
    await navigate(phone, { by: 'popToTop' })
  }
  const switches = await Promise.all(phones.map(controlConnection))
  // The payment page needs an order, so open the cart first.
  await openNext(phones[0], switches[0])
  await Promise.all(
    phones.map(async (phone, index) => {
      while (pages.length > 0) await openNext(phone, switches[index])
    }),
  )
})

test('without the server, the app opens the home screen, and each tab offers "Try Again"', async () => {
  const phone = await openHome()
  const setServerDown = await controlConnection(phone)
  setServerDown(true)
  await phone.page.reload()
  await phone.sees('Try Again')
  await phone.openTab('Menu')
  await phone.sees('Try Again')
  setServerDown(false)
  await phone.press('Try Again')
  await phone.sees('Search Menu')
  await phone.openTab('Brivola')
  await phone.press('Try Again')
  await phone.sees('A look into the oven')
})

test('a page without internet says so, and loads by itself when the connection is back', async () => {
  const phone = await openHome()
  await phone.context.setOffline(true)
  await navigate(phone, { by: 'push', route: 'PastOrdersScreen' })
  await phone.sees('No internet connection')
  await phone.context.setOffline(false)
  await phone.sees('#609814')
})
