import type { BannerTarget } from '../../records/feed'
import { type Loose, sameId, wholeNumber } from '../../records/readers'

export type BannerKind = 'small' | 'spotlight' | 'vertical' | 'lottie' | 'video'

export type BannerPlace = {
  /** Without a kind it is as wide as the page. */
  type?: BannerKind
  /** "header" comes before the kind. */
  source?: 'header' | 'track_order'
  /** Of small banners: "grid" or "singleItemGrid"; otherwise they stand in a strip. */
  subViewType?: string
  /** In a grid: 3 columns, or 2 */
  rowElements?: Loose
  /** Of "spotlight": the whole window */
  edgeToEdge?: boolean
}

export function bannerWidth(place: BannerPlace, window: number): number {
  if (place.source === 'header') return window
  if (place.type === 'small') return smallWidth(place, window)
  if (place.type === 'spotlight') return place.edgeToEdge ? window : window / 1.3
  if (place.type === 'vertical') return window / 3 + 30
  return window - (place.source === 'track_order' ? 40 : 30)
}

function smallWidth({ subViewType, rowElements }: BannerPlace, window: number): number {
  if (subViewType === 'grid') return sameId(rowElements, 3) ? window / 3 - 15 : window / 2 - 20
  return subViewType === 'singleItemGrid' ? window - 30 : 300
}

/** Returns height to width as the row or the banner gives them, or 0 if neither does. */
export function bannerRatio(row: BannerTarget = {}, banner: BannerTarget = {}): number {
  const sizes = [
    [row.banner_height, row.banner_width],
    [row.height, row.width],
    [banner.height, banner.width],
  ]
  const [height, width] = (sizes.find(size => size.every(Boolean)) ?? []).map(numeric)
  return height && width ? height / width : 0
}

/** "300px" is no size, while "300.5" counts as 300. */
const numeric = (value: Loose) => (Number.isNaN(Number(value)) ? 0 : wholeNumber(value))
