import type { ReactNode } from 'react'
import type { MenuItem } from '../../records/menu'
import type { ItemPriceModel } from '../../services/menu/itemPrices'

/** The design of a card. Without one, it is a row of the menu. */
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
  /** The menu's own record. Without it, nothing is shown. */
  data?: MenuItem
  menuItemViewType?: MenuItemViewType
  /** The parent of a variant, shown on the card if no heading names it */
  variantOf?: string
  /** The parent of a variant, if a heading names it. Only screen readers say it on the card. */
  parentName?: string
  /** With "cart", the next three callbacks tell the cart screen about changes. */
  source?: string
  popularItemAddClick?: () => void
  refreshCart?: () => void
  refreshCart2?: () => void
  /** Shows a large image above the texts */
  isSlashView?: boolean
  /** Adds wider margins */
  isHomeFeed?: boolean
  /** The narrow, tall version of "featuredItems" */
  bannerFirst?: boolean
  /** "small" makes the tiles of "newFeaturedItems" smaller. */
  type?: string
  total_sold?: string | number | null
  /** Makes "Bestsellers" as wide as the screen */
  fullWidth?: boolean
  /** Called by a press on the banner of "discountFlow", which does nothing without it */
  onDiscountFlowClick?: (item: MenuItem) => void
  /** Covers that banner until its image has loaded */
  showDiscountPlaceHolder?: boolean
  /** Called with false once it has loaded */
  setShowDiscountPlaceHolder?: (isShown: boolean) => void
  /** The size of "popularSearchItem" */
  width?: number
  height?: number
}

/** Props of all designs */
export type ItemLookProps = Omit<MenuItemCardProps, 'data'> & {
  item: MenuItem
  price: ItemPriceModel
  isUnavailable: boolean
  /** True outside opening hours */
  isClosed: boolean
  onPress: () => void
  /** The add button or its replacement */
  action: ReactNode
  /** True while "Item Out of Stock" replaces the button */
  isSoldOut: boolean
}
