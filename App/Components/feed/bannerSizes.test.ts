import type { BannerTarget } from '../../records/feed'
import { type BannerPlace, bannerRatio, bannerWidth } from './bannerSizes'

test.each<[BannerPlace, number]>([
  [{}, 370],
  [{ source: 'track_order' }, 360],
  [{ source: 'header', type: 'small' }, 400],
  [{ type: 'small' }, 300],
  [{ type: 'small', subViewType: 'singleItemGrid' }, 370],
  [{ type: 'small', subViewType: 'grid', rowElements: '3' }, 118],
  [{ type: 'small', subViewType: 'grid', rowElements: 2 }, 180],
  [{ type: 'spotlight' }, 308],
  [{ type: 'spotlight', edgeToEdge: true }, 400],
  [{ type: 'vertical' }, 163],
])('bannerWidth of %j is %d in a window of 400', (place, width) =>
  expect(Math.round(bannerWidth(place, 400))).toBe(width),
)

const banner = { height: 100, width: 100 }
test.each<[BannerTarget, BannerTarget | undefined, number]>([
  [{ banner_height: '300', banner_width: '600', height: 1, width: 1 }, banner, 0.5],
  [{ banner_height: '300', height: '200', width: 400 }, banner, 0.5],
  [{}, banner, 1],
  [{ banner_height: '300px', banner_width: 600 }, banner, 0],
  [{}, undefined, 0],
])('bannerRatio of the row %j with the banner %j is %d', (row, entry, ratio) =>
  expect(bannerRatio(row, entry)).toBe(ratio),
)
