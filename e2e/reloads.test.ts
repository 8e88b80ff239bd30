import type { Route } from 'playwright-core'
import type { CartLine } from '../App/records/cart'
import { tomorrowEvening } from './openFilledCart'
import { Phone } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

const pizza = { itemId: '1301', subItems: [{ itemId: '13012', subItems: [{ itemId: '10204' }, { itemId: '11206' }] }] }
const cake = { itemId: '2201', itemName: 'Lava Cake', itemPrice: '109', subItems: [] }
const note = 'No nuts, please'

/** A customer who has put a pizza and a cake into the cart. Each outlet keeps a cart of its own for them. */
const openPhone = (outlet: string) =>
  journeys.openPhone({
    keepsSandboxState: true,
    customer: '9876543210',
    path: '/settings.js',
    stored: {
      store_data: JSON.stringify({ id: outlet }),
      order_type: '2',
      added_menu_items: JSON.stringify([pizza, cake]),
    },
  })
const openCart = ({ page, origin }: Phone, outlet: string) => page.goto(`${origin}/cart/${outlet}/2`)

type Interception = (route: Route) => Promise<unknown>
const loseRequest: Interception = route => route.abort()
const loseReply: Interception = async route => {
  await route.fetch()
  await route.abort()
}
/** The work is done, and the page is loaded again before it has heard of it. */
const holdReply: Interception = route => route.fetch()
/** The platform hears of it only when the page has been loaded again. */
const deliverLate: Interception = async route => {
  const request = route.request()
  const [url, method, headers] = [request.url(), request.method(), await request.allHeaders()]
  const body = new Uint8Array(request.postDataBuffer()!)
  setTimeout(() => void fetch(url, { method, headers, body }), 2000)
}

/** Sends the next cart request with this text another way; resolves when it has gone. */
const interceptNextCart = ({ page }: Phone, text: string, intercept: Interception) =>
  new Promise<void>(resolve => {
    let isUsed = false
    void page.route('**/client/cart', async route => {
      if (isUsed || !route.request().postData()?.includes(text)) return route.fallback()
      isUsed = true
      await intercept(route)
      resolve()
    })
  })

type Case = [name: string, outlet: string, moment: 'added' | 'edited' | 'finished', intercept?: Interception]
const cases: Case[] = [
  ['while the first request is answered', '421', 'added', holdReply],
  ['while the first request is on its way', '422', 'added', deliverLate],
  ['when the first request was lost', '423', 'added', loseRequest],
  ['when its answer was lost', '431', 'added', loseReply],
  ['during an edit', '432', 'edited', holdReply],
  ['after the code, and after the note', '441', 'finished'],
]

/** From the first request to the placed order; gives what the platform has to cook. */
async function orderWithReload([, outlet, moment, intercept]: Case) {
  const phone = await openPhone(outlet)
  const isIntercepted = intercept && interceptNextCart(phone, moment === 'added' ? '"items":[{' : 'update', intercept)
  const reloadIf = async (present: Case[2]) => {
    if (moment !== present) return
    await isIntercepted
    await openCart(phone, outlet)
  }
  await openCart(phone, outlet)
  await reloadIf('added')
  await phone.field('1 Lava Cake').waitFor()
  await phone.press('One Lava Cake more')
  await reloadIf('edited')
  await phone.field('2 Lava Cake').waitFor()
  await phone.press(/^Apply /)
  await phone.button(/^Remove /).waitFor()
  await reloadIf('finished')
  await phone.press('Special Instructions')
  await phone.type('Special instructions', note)
  await reloadIf('finished')
  await phone.press(/Pay Securely/)
  await phone.press('Cash')
  await phone.press('Pay with Cash')
  await phone.sees('Order Received')
  return readPlacedOrder(outlet)
}

const itemIds = ({ itemId, subItems = [] }: CartLine): string => [itemId, ...subItems.map(itemIds)].join(' ')
async function readPlacedOrder(outlet: string) {
  const payments = await journeys.sent('pay/process')
  const orders = await Promise.all(payments.map(({ fields }) => journeys.control('record', { order: fields.orderId })))
  const order = orders.find(({ businessId }) => businessId === outlet)!
  const units = order.units as { line: CartLine }[]
  return { dishes: units.map(({ line }) => itemIds(line)), hasCode: Boolean(order.code), note: order.comments }
}

test('a reload at any moment leaves each dish there once, with its choices, the code and the note', async () => {
  await journeys.control('reset')
  await journeys.control('clock', { at: tomorrowEvening() })
  const orders = await Promise.all(cases.map(orderWithReload))
  const expected = { dishes: ['1301 13012 10204 11206', '2201', '2201'], hasCode: true, note }
  const byName = (results: unknown[]) => Object.fromEntries(cases.map(([name], place) => [name, results[place]]))
  expect(byName(orders)).toEqual(byName(cases.map(() => expected)))
})

test('two tabs that open the same cart order each dish once, and follow one another', async () => {
  await journeys.control('reset')
  await journeys.control('clock', { at: tomorrowEvening() })
  const phone = await openPhone('421')
  const other = new Phone(await phone.context.newPage(), phone.context, phone.origin)
  const tabs = [phone, other]
  await Promise.all(tabs.map(tab => openCart(tab, '421')))
  for (const tab of tabs) {
    await tab.button(/Pay Securely/).waitFor()
    await tab.field('1 Lava Cake').waitFor()
  }
  await other.press('One Lava Cake more')
  await other.field('2 Lava Cake').waitFor()
  await phone.press('Back')
  await phone.sees('3 items')

  await other.page.evaluate(() => localStorage.setItem('store_data', JSON.stringify({ id: '422' })))
  await phone.sees(/River Bend/)
})
