import { accessibilityIssues } from './accessibilityIssues'
import { allRoutes } from './allRoutes'
import { navigate } from './navigate'
import { startJourneys } from './startJourneys'

const journeys = startJourneys()

test('every page opens, shows its content and has no accessibility issues', async () => {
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
  for (const [route, [parameters, expected]] of Object.entries(allRoutes)) {
    await navigate(phone, { by: 'push', route, parameters })
    const content = page.getByText(expected).or(page.getByPlaceholder(expected)).or(page.getByAltText(expected))
    const isThere = expected
      ? content.filter({ visible: true }).last().waitFor()
      : phone.text('Welcome Asha').waitFor({ state: 'hidden' })
    await isThere.catch(() => {
      throw new Error(`${route} doesn't show "${expected}".`)
    })
    const failures = await page.getByText('Something went wrong').filter({ visible: true }).count()
    expect([route, failures]).toEqual([route, 0])
    expect([route, await accessibilityIssues(page)]).toEqual([route, []])
    // On phones, the keyboard covers the end of a page that doesn't make room for it.
    const fields = await page.locator('input, textarea').filter({ visible: true }).count()
    const makesRoom = await page.getByTestId('above-keyboard').filter({ visible: true }).count()
    expect([route, fields > 0 && makesRoom === 0]).toEqual([route, false])
    await navigate(phone, { by: 'popToTop' })
  }
})
