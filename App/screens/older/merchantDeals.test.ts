import { merchantOf } from './AreaCards'
import { allDeals, dealsOf, validDays } from './merchantDeals'

const merchant = {
  buffets: [{ title: 'buffet' }],
  salon_deal: [{ title: 'salon' }],
  spa_deal: [{ title: 'spa 1' }, { title: 'spa 2' }],
}

test('the position of each deal is its place among the deals of its type', () => {
  const deals = allDeals(merchant)
  expect(deals.map(({ title }) => title)).toEqual(['buffet', 'salon', 'spa 1', 'spa 2'])
  for (const { title, dealType, position } of deals) expect(dealsOf(merchant, dealType)[position!].title).toBe(title)
})

test.each([
  ['1,7', [true, false, false, false, false, false, true]],
  ['9, x', Array(7).fill(false)],
])('validDays("%s") is %j', (days, valid) => {
  expect(validDays(days)).toEqual(valid)
})

test.each([
  ['4', '', { slug: 'own', isEvent: false }],
  ['7', '2', { categoryUrl: 'food', slug: 'shop', isEvent: false }],
  ['7', '1', undefined],
  ['9', '2', undefined],
])('merchantOf a card with the types %s and %s is %j', (asset_type, asset_value, target) => {
  expect(merchantOf({ slug: 'own', merchant_url: 'shop' }, { asset_type, asset_value, category_url: 'food' })).toEqual(
    target,
  )
})
