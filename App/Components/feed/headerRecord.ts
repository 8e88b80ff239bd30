import { type ColorValue, processColor } from 'react-native'
import { showOrderTypeView } from '../../config/flags'
import type { FeaturedTile, FeaturedTiles, FeedRow } from '../../records/feed'
import { isOn } from '../../records/readers'
import { isUrlLottie, isValidVal } from '../../services/texts/commonUtils'
import { Colors } from '../../theme/Colors'

/** The feed's row about the header; some outlets have none. */
type Header = FeedRow | null | undefined

/** Returns true if the header needs dark texts, for a light background. */
export const isLightHeader = (header: Header) => isOn(header?.theme)

/** Returns undefined for a misspelt colour, on which native gradients fail. */
const colorOf = (text: string | undefined) => (isValidVal(text) && processColor(text) != null ? text : undefined)

/** Returns the header's gradient. With two colours of its own the header ends in an edge, otherwise it fades out. */
export function headerBackground(header: Header): { colors: [ColorValue, ColorValue]; hasEdge: boolean } {
  const start = colorOf(header?.gradientStartColor)
  const end = colorOf(header?.gradientEndColor)
  if (header?.bgImage) return { colors: [start ?? Colors.appColor, Colors.homeBg], hasEdge: false }
  if (start && end) return { colors: [start, end], hasEdge: true }
  const page = start || showOrderTypeView ? Colors.homeBg : Colors.appColor
  return { colors: [start ?? Colors.appColor, page], hasEdge: false }
}

/** Returns the URL of the header's banner, as an image or as an animation. */
export function headerBanner(header: Header): { image?: string; animation?: string } {
  const url = header?.banner
  if (!url || !isValidVal(url)) return {}
  return isUrlLottie(url) ? { animation: url } : { image: url }
}

/** Returns the tiles for menu categories, which the server sends as JSON text. A single tile is not shown. */
export function featuredTiles(header: Header): FeaturedTile[] {
  try {
    const { list } = JSON.parse(header?.header_featured_data || '{}') as FeaturedTiles
    const tiles = Array.isArray(list) ? list.filter(Boolean) : []
    return tiles.length > 1 ? tiles : []
  } catch {
    return []
  }
}
