import { allRoutes } from './allRoutes'
import type { Phone } from './phone'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

type Move = { by: 'push' | 'popToTop'; route?: string; parameters?: object }

/** Moves as a link or a stored message would: `push` opens a page over the present one, `popToTop` leads back. */
const navigate = (phone: Phone, move: Move) =>
  phone.page.evaluate(to => {
    type Navigator = { push?: (route?: string, parameters?: object) => void; popToTop?: () => void }
    type Fiber = { return: Fiber | null; memoizedProps?: { navigation?: Navigator } }
    const views = Array.from(document.querySelectorAll('#root div')) as unknown as Record<string, Fiber>[]
    // Every screen holds the navigator: the views below it lead there.
    const hasMoved = views.some(view => {
      const key = Object.keys(view).find(entry => entry.startsWith('__reactFiber$'))
      let fiber: Fiber | null = key ? view[key] : null
      while (fiber && !fiber.memoizedProps?.navigation?.[to.by]) fiber = fiber.return
      fiber?.memoizedProps?.navigation?.[to.by]?.(to.route, to.parameters)
      return fiber !== null
    })
    if (!hasMoved) throw new Error('No navigator')
  }, move)

test('every page opens with what belongs to it, and says what it is about', async () => {
  const phone = await journeys.openPhone({
    customer: '9876543210',
    phone: 'ios',
    position: { latitude: 18.529, longitude: 73.874 },
    stored: {
      order_type: '1',
      store_data: JSON.stringify({ id: '421' }),
      area_data: JSON.stringify({ area_id: '1', url: 'pune', name: 'Pune' }),
      added_menu_items: JSON.stringify([{ itemId: '2201', parentItemId: '0', itemPrice: '109', subItems: [] }]),
    },
  })
  const { page } = phone
  await phone.sees('Welcome Asha')
  for (const [route, [parameters, words]] of Object.entries(allRoutes)) {
    await navigate(phone, { by: 'push', route, parameters })
    const content = page.getByText(words).or(page.getByPlaceholder(words)).or(page.getByAltText(words))
    const isThere = words
      ? content.filter({ visible: true }).last().waitFor()
      : phone.text('Welcome Asha').waitFor({ state: 'hidden' })
    await isThere.catch(() => {
      throw new Error(`${route} doesn't say "${words}".`)
    })
    const failures = await page.getByText('Something went wrong').filter({ visible: true }).count()
    expect([route, failures]).toEqual([route, 0])
    await navigate(phone, { by: 'popToTop' })
  }
})
