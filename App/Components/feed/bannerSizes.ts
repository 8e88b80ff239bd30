import type { BannerTarget } from '../../records/feed'
import { type Loose, sameId, wholeNumber } from '../../records/readers'

export type BannerKind = 'small' | 'spotlight' | 'vertical' | 'lottie' | 'video'

export type BannerPlace = {
  /** If undefined, the banner is as wide as the page. */
  type?: BannerKind
  /** "header" makes any type as wide as the window. */
  source?: 'header' | 'track_order'
  /** For small banners: "grid", "singleItemGrid", or undefined in a strip that scrolls sideways */
  subViewType?: string
  /** For grids: 3 columns; any other value means 2. */
  rowElements?: Loose
  /** For "spotlight": as wide as the window */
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

/** Returns height divided by width, from the row or else from the banner; 0 if neither has both. */
export function bannerRatio(row: BannerTarget = {}, banner: BannerTarget = {}): number {
  const sizes = [
    [row.banner_height, row.banner_width],
    [row.height, row.width],
    [banner.height, banner.width],
  ]
  const [height, width] = (sizes.find(size => size.every(Boolean)) ?? []).map(numeric)
  return height && width ? height / width : 0
}

/** "300px" counts as 0, "300.5" as 300. */
const numeric = (value: Loose) => (Number.isNaN(Number(value)) ? 0 : wholeNumber(value))
