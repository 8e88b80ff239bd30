import type { FeedRow } from '../../../records/feed'
import { bannerLayout, entriesOf, needsViewAllButton, isTwoRowStrip, sectionGridLimit, withKeys } from './feedLayout'

test.each([
  [{ limits: '5', rowElements: '3' }, 9, true],
  [{ limits: '6', rowElements: '3' }, 9, true],
  [{ limits: '4' }, 6, false],
  [{ limits: '0', rowElements: '4' }, 12, true],
  [{ rowElements: 3 }, 9, true],
  [{ rowElements: '2' }, 6, true],
  [{}, 6, false],
])(
  'a grid of sections with %j shows %i tiles at first, and a "View all" button if there are more: %s',
  (row, limit, hides) => {
    expect(sectionGridLimit(row)).toBe(limit)
    expect([needsViewAllButton(row, limit), needsViewAllButton(row, limit + 1)]).toEqual([false, hides])
  },
)

test.each([
  [{ explore_menu_view_type: 1 }, 7, true],
  [{ explore_menu_view_type: '1' }, 6, false],
  [{}, 7, false],
])('isTwoRowStrip of %j with %i tiles is %s', (row, count, scrolls) => {
  expect(isTwoRowStrip(row, count)).toBe(scrolls)
})

test.each([
  [{ viewType: '2' }, 3, 'grid'],
  [{ viewType: 2 }, 1, 'singleItemGrid'],
  [{}, 1, 'singleItemGrid'],
  [{}, 2, undefined],
])('bannerLayout of %j with %i banners is %s', (row, count, layout) => {
  expect(bannerLayout(row, count)).toBe(layout)
})

test('withKeys gives each row its own key, and leaves out entries that are not records', () => {
  const rows = [{ id: 7 }, { id: '7' }, null, { action_type: '9' }, 'row', { action_type: '9' }] as FeedRow[]
  expect(withKeys(rows).map(({ key }) => key)).toEqual(['7', '7 (2)', '9', '9 (2)'])
  expect(entriesOf('none' as unknown as FeedRow[])).toEqual([])
})
