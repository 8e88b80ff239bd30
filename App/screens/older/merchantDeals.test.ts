import { merchantOf } from './AreaCards'
import { allDeals, dealsOf, validDays } from './merchantDeals'

const merchant = {
  buffets: [{ title: 'buffet' }],
  salon_deal: [{ title: 'salon' }],
  spa_deal: [{ title: 'spa 1' }, { title: 'spa 2' }],
}

test('each deal opens on its own page among those of its kind', () => {
  const deals = allDeals(merchant)
  expect(deals.map(({ title }) => title)).toEqual(['buffet', 'salon', 'spa 1', 'spa 2'])
  for (const { title, dealType, position } of deals) expect(dealsOf(merchant, dealType)[position!].title).toBe(title)
})

test.each([
  ['1,7', [true, false, false, false, false, false, true]],
  ['9, x', Array(7).fill(false)],
])('the days "%s"', (days, valid) => {
  expect(validDays(days)).toEqual(valid)
})

test.each([
  ['4', '', { slug: 'own', isEvent: false }],
  ['7', '2', { categoryUrl: 'food', slug: 'shop', isEvent: false }],
  ['7', '1', undefined],
  ['9', '2', undefined],
])('a card of kind %s, %s leads to %j', (asset_type, asset_value, target) => {
  expect(merchantOf({ slug: 'own', merchant_url: 'shop' }, { asset_type, asset_value, category_url: 'food' })).toEqual(
    target,
  )
})
