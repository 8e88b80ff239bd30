import { type ColorValue, processColor } from 'react-native'
import { showOrderTypeView } from '../../config/flags'
import type { FeaturedTile, FeaturedTiles, FeedRow } from '../../records/feed'
import { isOn } from '../../records/readers'
import { isUrlLottie, isValidVal } from '../../services/texts/commonUtils'
import { Colors } from '../../theme/Colors'

/** The feed's row about the header; an outlet may have none. */
type Header = FeedRow | null | undefined

/** Dark texts on a light ground */
export const isLightHeader = (header: Header) => isOn(header?.theme)

/** A misspelt colour counts as none: phones would stop at it. */
const colorOf = (text: string | undefined) => (isValidVal(text) && processColor(text) != null ? text : undefined)

/** The ground of the header. One colour fades into the page; two end in an edge of their own. */
export function headerBackground(header: Header): { colors: [ColorValue, ColorValue]; hasEdge: boolean } {
  const start = colorOf(header?.gradientStartColor)
  const end = colorOf(header?.gradientEndColor)
  if (header?.bgImage) return { colors: [start ?? Colors.appColor, Colors.homeBg], hasEdge: false }
  if (start && end) return { colors: [start, end], hasEdge: true }
  const page = start || showOrderTypeView ? Colors.homeBg : Colors.appColor
  return { colors: [start ?? Colors.appColor, page], hasEdge: false }
}

/** The header's banner: a picture, or an animation that has to be fetched first. */
export function headerBanner(header: Header): { image?: string; animation?: string } {
  const url = header?.banner
  if (!url || !isValidVal(url)) return {}
  return isUrlLottie(url) ? { animation: url } : { image: url }
}

/** Tiles for menu categories, which the platform sends as text. One alone is not shown. */
export function featuredTiles(header: Header): FeaturedTile[] {
  try {
    const { list } = JSON.parse(header?.header_featured_data || '{}') as FeaturedTiles
    const tiles = Array.isArray(list) ? list.filter(Boolean) : []
    return tiles.length > 1 ? tiles : []
  } catch {
    return []
  }
}
