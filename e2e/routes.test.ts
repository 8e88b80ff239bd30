import type { Phone } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

/** Opens a page that nothing in the app leads to, as a stored link would, and waits for what it says. */
async function open(phone: Phone, route: string, parameters: object, seen: string | RegExp) {
  const page = { route, parameters }
  await phone.page.evaluate(place => {
    type Fiber = { return: Fiber | null; memoizedProps?: { navigation?: { push?: (...to: unknown[]) => void } } }
    const views = Array.from(document.querySelectorAll('#root div')) as unknown as Record<string, Fiber>[]
    // Every screen holds the navigator: the views below it lead there.
    const isOpened = views.some(view => {
      const key = Object.keys(view).find(entry => entry.startsWith('__reactFiber$'))
      let fiber: Fiber | null = key ? view[key] : null
      while (fiber && !fiber.memoizedProps?.navigation?.push) fiber = fiber.return
      fiber?.memoizedProps?.navigation?.push?.(place.route, place.parameters)
      return fiber !== null
    })
    if (!isOpened) throw new Error('No navigator')
  }, page)
  await phone.sees(seen)
  expect(await phone.page.getByText('Something went wrong').filter({ visible: true }).count()).toBe(0)
}

const pune = { area_id: '1', url: 'pune', name: 'Pune' }
const deal = { title: 'Pizza evening for two', sp: '799', mrp: '999', validDays: '2,3' }

test('pages that only old links and stored data lead to are there', async () => {
  const phone = await journeys.openPhone({
    customer: '9876543210',
    phone: 'ios',
    stored: { order_type: '1', store_data: JSON.stringify({ id: '421' }), area_data: JSON.stringify(pune) },
  })
  await phone.sees('Welcome Asha')
  const pages: [route: string, parameters: object, seen: string | RegExp][] = [
    ['CitySelectorScreen', { source: 'login' }, 'Around the palace'],
    ['SearchScreen', { keyword: 'pizza' }, 'Posts'],
    ['DealsListScreen', { title: 'Food', category: 'food' }, 'Starts @ ₹799'],
    ['MerchantDetailScreen', { slug: 'brivola', categoryUrl: 'food' }, 'Discount Price'],
    ['DealViewPagerScreen', { merchantData: { buffets: [deal] }, position: 0, type: '' }, 'Deal 1 of 1'],
    ['ArticleDetailScreen', { slug: 'ninety-seconds' }, '12 Shares'],
    ['EventDetailScreen', { slug: 'dough-for-beginners' }, /^Starts On 16th Jan, 2027/],
    ['MyOrdersScreen', {}, '#3101'],
    ['MyOrderDetailScreen', { orderId: '3101', mode: 'readOnly' }, 'Total Amount'],
    ['CartScreen', {}, 'Sub Total'],
    ['RatingData', {}, 'Feedback for your last order'],
    ['FaqScreen', {}, 'How long does a refund take?'],
    ['SafetyMeasures', { safetyMeasuresData: { safety_measure: [{ title: 'Masks' }] } }, 'Masks'],
    ['RatingAndReviewScreen', {}, /Banyan Park/],
    ['LoginLandingScreen', {}, 'LOGIN WITH EMAIL'],
    ['SignUpScreen', {}, 'SIGNUP'],
    ['ForgotPasswordScreen', {}, /^Please enter the registered email/],
    ['AddressScreen', {}, 'CHOOSE ADDRESS TYPE'],
    ['CurrentLocationScreen', {}, 'Search location manually'],
    ['StoreSelectorScreen', {}, 'Use your Current Location'],
    ['StoreSelectorScreenV2', {}, 'Cyber Ridge, Hyderabad'],
    ['NetBankingList', {}, 'No Banks found!'],
    ['AddNewCardScreen', {}, 'PROCEED TO PAYMENT'],
  ]
  for (const page of pages) await open(phone, ...page)
})
