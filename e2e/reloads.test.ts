import type { Route } from 'playwright-core'
import type { CartLine } from '../App/records/cart'
import { tomorrowEvening } from './openFilledCart'
import { Phone } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

const pizza = { itemId: '1301', subItems: [{ itemId: '13012', subItems: [{ itemId: '10204' }, { itemId: '11206' }] }] }
const cake = { itemId: '2201', itemName: 'Lava Cake', itemPrice: '109', subItems: [] }
const note = 'No nuts, please'

/** Opens a phone with a pizza and a cake in the cart. The server has a separate cart for each outlet. */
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
/** The server handles the request, but the app never gets the reply. */
const holdReply: Interception = route => route.fetch()
/** The request reaches the server two seconds later. */
const deliverLate: Interception = async route => {
  const request = route.request()
  const [url, method, headers] = [request.url(), request.method(), await request.allHeaders()]
  const body = new Uint8Array(request.postDataBuffer()!)
  setTimeout(() => void fetch(url, { method, headers, body }), 2000)
}

/** Applies this to the next cart request that contains the text. Resolves when it has been handled. */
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
  ['before the reply to the first request', '421', 'added', holdReply],
  ['before the first request arrives', '422', 'added', deliverLate],
  ['after the first request was lost', '423', 'added', loseRequest],
  ['after the first reply was lost', '431', 'added', loseReply],
  ['during an edit', '432', 'edited', holdReply],
  ['after the promo code and after the note', '441', 'finished'],
]

/** Orders with a reload on the way, and returns the order that the server has. */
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
  return { items: units.map(({ line }) => itemIds(line)), hasCode: Boolean(order.code), note: order.comments }
}

test('after a reload at any moment, the order has each item once, with its options, promo code and note', async () => {
  await journeys.control('reset')
  await journeys.control('clock', { at: tomorrowEvening() })
  const orders = await Promise.all(cases.map(orderWithReload))
  const expected = { items: ['1301 13012 10204 11206', '2201', '2201'], hasCode: true, note }
  const byName = (results: unknown[]) => Object.fromEntries(cases.map(([name], index) => [name, results[index]]))
  expect(byName(orders)).toEqual(byName(cases.map(() => expected)))
})

test('two tabs with the same cart order each item once, and show each other’s changes', async () => {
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
