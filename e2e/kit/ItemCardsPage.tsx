/*
 * Draws the same ten menu items in one card layout, both layout and outlet condition being chosen
 * in the URL. On the first render openOutlet() puts an altered outlet, its menu and its toppings
 * into the app state, fills the cart and returns the items. The page then maps these to cards, and
 * the cart bar below has something in the cart to show.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../App/Components/AppText'
import { MenuItemCard } from '../../App/Components/menu/MenuItemCard'
import type { MenuItemCardProps } from '../../App/Components/menu/menuItemCard.types'
import { ViewCartBar } from '../../App/Components/ViewCartBar'
import { FONT_STYLE, MENU_IMG_TYPE } from '../../App/config/brand'
import * as types from '../../App/core/AppActionTypes'
import { dispatchAction } from '../../App/core/AppContext'
import type { MenuItem } from '../../App/records/menu'
import type { StoreData } from '../../App/records/outlet'
import { addPlainLine } from '../../App/services/cart/itemLines'
import { Colors } from '../../App/theme/Colors'
import { menuFeed } from '../../sandbox/data/menuFeed'
import { outlets } from '../../sandbox/data/outlets'

/**
 * The keys say which case an item stands for; the code reads only 'in the cart' by its key. The
 * values have to equal the itemName in the sandbox menu exactly, as a name that is not found gives
 * undefined and the page fails on reading its id. Their order is the order of the cards.
 */
const itemNames: Record<string, string> = {
  variants: 'Margherita',
  'saving, add-ons': 'Cheese Garlic Bread',
  plain: 'Orange Fizz',
  'in the cart': 'Lava Cake',
  'priced by its options': 'Your Own Veg Pizza',
  'out of stock': 'Strawberry Shake',
  'stock of 3': 'Baked Cheesecake',
  'stock of 0': 'Glazed Doughnuts',
}

/**
 * Keyed by the look parameter. An unknown look spreads nothing, so its cards get the same props as
 * the default ones, but they are laid out as tiles because the name is not in rows.
 */
const looks: Record<string, Omit<MenuItemCardProps, 'data'>> = {
  default: {},
  image: { isSlashView: true },
  separator: { menuItemViewType: 'MenuItemWithSeprator' },
  sidebar: { menuItemViewType: 'sidebar' },
  festive: { menuItemViewType: 'festiveGrid' },
  featured: { menuItemViewType: 'featuredItems' },
  banner: { menuItemViewType: 'featuredItems', bannerFirst: true },
  poster: { menuItemViewType: 'newFeaturedItems' },
  small: { menuItemViewType: 'newFeaturedItems', type: 'small' },
  reorder: { menuItemViewType: 'reorderItems' },
  popular: { menuItemViewType: 'popularItems' },
  detail: { menuItemViewType: 'menuDetailPopularItems' },
  search: { menuItemViewType: 'popularSearchItem', width: 180, height: 140 },
  bestselling: { menuItemViewType: 'BestSellingItems' },
  bestsellers: { menuItemViewType: 'Bestsellers', total_sold: 128 },
  wide: { menuItemViewType: 'Bestsellers', fullWidth: true },
  discount: { menuItemViewType: 'discountFlow', showDiscountPlaceHolder: true },
}
const rows = ['default', 'image', 'separator', 'popular', 'detail']

/**
 * Fields laid over the sandbox outlet, keyed by the outlet parameter. A missing or unknown name
 * changes nothing, just like 'open'.
 */
const conditions: Record<string, Partial<StoreData>> = {
  open: {},
  closed: { outlet_closed: 1, onlineOrdersStartHours: '11' },
  stock: { inventoryFlow: 1 },
  taxes: { aiFlag: 1, image_layout: MENU_IMG_TYPE.RECTANGLE },
}

/** Shows one card layout with different items: /?show=cards&look=sidebar&outlet=closed */
export function ItemCardsPage() {
  const [query] = useState(() => new URLSearchParams(location.search))
  // Has to stay in an initializer because openOutlet() also adds to the cart. Called in the body,
  // it would add two more on each render.
  const [items] = useState(() => openOutlet(conditions[query.get('outlet') ?? ''] ?? {}))
  const look = query.get('look') ?? 'default'
  return (
    <View style={styles.page}>
      <View style={rows.includes(look) ? styles.rows : styles.tiles}>
        {items.map(item => (
          <MenuItemCard key={String(item.id)} data={item} {...looks[look]} />
        ))}
      </View>
      <AppText style={styles.title}>{look}</AppText>
      <ViewCartBar />
    </View>
  )
}

/** Puts the outlet and its menu into the app state, and returns the items to show. */
function openOutlet(condition: Partial<StoreData>): MenuItem[] {
  const outlet = { ...outlets[0]!, ...condition }
  // The menu is made from the altered outlet, not the original, so a condition can affect the
  // items as well.
  const { menu = [], templates = [] } = menuFeed(outlet).rows ?? {}
  dispatchAction({ type: types.UPDATE_CURRENT_STORE, currentStoreData: outlet })
  dispatchAction({ type: types.UPDATE_MENU_FEED_RESPONSE, menuFeedResponse: menu })
  dispatchAction({ type: types.UPDATE_TOPPING_LIST, toppingList: templates })
  const items = menu.flatMap(section => section.items ?? [])
  const inCart = items.find(({ itemName }) => itemName === itemNames['in the cart'])!
  // Added twice, so that the cart holds more than one of the item, and only after the outlet and
  // menu have been dispatched.
  addPlainLine(inCart)
  addPlainLine(inCart)
  // The first item of view type '2' and the first of '3', compared as strings. They follow the
  // eight named items, which makes ten cards.
  const wizards = ['2', '3'].map(viewType => items.find(item => item.viewType === viewType)!)
  return [...Object.values(itemNames).map(name => items.find(({ itemName }) => itemName === name)!), ...wizards]
}

const styles = StyleSheet.create({
  page: { minHeight: 892, paddingVertical: 10, backgroundColor: Colors.homeBg },
  title: { padding: 10, fontFamily: FONT_STYLE.INTER_BOLD },
  rows: {},
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingHorizontal: 6 },
})
