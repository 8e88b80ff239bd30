import type { ReactNode } from 'react'
import type { MenuItem } from '../../records/menu'
import type { ItemPriceModel } from '../../services/menu/itemPrices'

/** The look of a card; without one it is a row of the menu. */
export type MenuItemViewType =
  | 'reorderItems'
  | 'popularItems'
  | 'menuDetailPopularItems'
  | 'popularSearchItem'
  | 'featuredItems'
  | 'newFeaturedItems'
  | 'festiveGrid'
  | 'sidebar'
  | 'BestSellingItems'
  | 'Bestsellers'
  | 'discountFlow'
  | 'MenuItemWithSeprator'

export type MenuItemCardProps = {
  /** The menu's own record; a dish that has left the menu draws nothing. */
  data?: MenuItem
  menuItemViewType?: MenuItemViewType
  /** The dish of a variant, named on rows and large pictures where nothing above them says it */
  variantOf?: string
  /** The dish of a variant, where its name stands above the card */
  parentName?: string
  /** "cart" on the cart screen, which is told of every change by the next three. */
  source?: string
  popularItemAddClick?: () => void
  refreshCart?: () => void
  refreshCart2?: () => void
  /** A large picture over the texts */
  isSlashView?: boolean
  /** Wider margins */
  isHomeFeed?: boolean
  /** The narrow, tall form of "featuredItems" */
  bannerFirst?: boolean
  /** "small": the small square of "newFeaturedItems" */
  type?: string
  total_sold?: string | number | null
  /** Told of a press on the banner of "discountFlow", which does nothing without it */
  onDiscountFlowClick?: (item: MenuItem) => void
  /** Size of "popularSearchItem" */
  width?: number
  height?: number
}

/** What the looks draw. */
export type ItemLookProps = Omit<MenuItemCardProps, 'data'> & {
  item: MenuItem
  price: ItemPriceModel
  isUnavailable: boolean
  /** The outlet is outside its hours. */
  isClosed: boolean
  onPress: () => void
  /** The add button, or what stands in its place */
  action: ReactNode
  /** "Item Out of Stock" has taken the button's place. */
  isSoldOut: boolean
}
