import type { FeedRow } from '../../records/feed'
import { Colors } from '../../theme/Colors'
import { featuredTiles, headerBackground } from './headerRecord'

const { appColor, homeBg } = Colors
test.each<[FeedRow | null, string, string, boolean]>([
  [null, appColor, homeBg, false],
  [{ gradientStartColor: '#8a2f0c', gradientEndColor: '#fce4b3' }, '#8a2f0c', '#fce4b3', true],
  [{ gradientStartColor: '#8a2f0c', gradientEndColor: '' }, '#8a2f0c', homeBg, false],
  [{ gradientStartColor: 'null', gradientEndColor: '#fce4b3' }, appColor, homeBg, false],
  [{ gradientStartColor: '#8a2f', gradientEndColor: '#12345' }, '#8a2f', homeBg, false],
  [{ bgImage: 'oven.webp', gradientStartColor: '#8a2f0c', gradientEndColor: '#fce4b3' }, '#8a2f0c', homeBg, false],
])('headerBackground of %j goes from %s to %s, with an edge: %s', (header, start, end, hasEdge) =>
  expect(headerBackground(header)).toEqual({ colors: [start, end], hasEdge }),
)

test.each([
  ['{"list":[{"slug":"a"},null,{"slug":"b"}]}', 2],
  ['{"list":[{"slug":"a"}]}', 0],
  ['{"list":{"slug":"a"}}', 0],
  ['{"list":[{"slug"', 0],
  ['null', 0],
  [undefined, 0],
])('featuredTiles of %s returns %d tiles', (header_featured_data, count) =>
  expect(featuredTiles({ header_featured_data })).toHaveLength(count),
)
