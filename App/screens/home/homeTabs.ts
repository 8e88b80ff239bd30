import { APP_NAME } from '../../config/brand'
import { Screens } from '../../config/Screens'
import { NavigationService } from '../../core/NavigationService'
import { browsesByCategory, hidesWallet, type StoreData } from '../../records/outlet'
import { isOn } from '../../records/readers'
import { openCart } from '../../services/cart/openCart'
import { openMenu } from '../../services/menu/openMenu'
import { afterSignIn } from '../../services/session/afterSignIn'
import { Images } from '../../theme/Images'

/** These keys are also the routes of the tab bar, and other screens name tabs by them. */
export type HomeTabKey = 'Explore' | 'Cart' | 'Order' | 'Packs' | 'Wallet' | 'TessaraPayScreen'

export type HomeTab = {
  key: HomeTabKey
  label: string
  picture: number
  focusedPicture: number
  /** What a press does instead of showing the tab */
  open?: () => unknown
  needsSignIn?: boolean
}

const explore: HomeTab = {
  key: 'Explore',
  label: APP_NAME,
  picture: Images.explore_icon_inactive,
  focusedPicture: Images.explore_icon_active,
}
const cart: HomeTab = {
  key: 'Cart',
  label: 'Cart',
  picture: Images.cart_icon_inactive,
  focusedPicture: Images.cart_icon_active,
  open: () => openCart(),
}
const menu: HomeTab = {
  key: 'Order',
  label: 'Menu',
  picture: Images.order_now_icon_inactive,
  focusedPicture: Images.order_now_icon_active,
}
const categories: HomeTab = { ...menu, label: 'Categories', focusedPicture: Images.category_icon_active }
const packs: HomeTab = {
  key: 'Packs',
  label: 'Packs',
  picture: Images.ic_vuzezu_locker_inactive,
  focusedPicture: Images.ic_vuzezu_locker_active,
  needsSignIn: true,
}
const wallet: HomeTab = {
  key: 'Wallet',
  label: 'BV Rewards',
  picture: Images.coins_icon_inactive,
  focusedPicture: Images.coins_icon_active,
  needsSignIn: true,
}
const pay: HomeTab = {
  key: 'TessaraPayScreen',
  label: 'Pay',
  picture: Images.direct_pay_inactive,
  focusedPicture: Images.direct_pay_active,
  open: () => afterSignIn(() => NavigationService.navigate(Screens.TessaraPayScreen)),
}

// The text only: with the number 1 the tab holds the whole menu, although a press opens the categories.
export const showsCategories = (outlet: Pick<StoreData, 'feedFlow'>) => outlet.feedFlow === '1'

/** What the tabs of packs and coins show has a page too, for outlets whose bar leaves them out. */
export function openAsPage(tab: HomeTabKey) {
  const page = { source: 'profile', showBackPress: true }
  if (tab === 'Packs') NavigationService.navigate(Screens.VuzezuLockerScreen, page)
  if (tab === 'Wallet') NavigationService.navigate(Screens.WalletScreen, page)
}

/** The tabs that this outlet offers, in the order of the bar. */
export function homeTabs(outlet: StoreData | '' | null): HomeTab[] {
  if (!outlet) return [explore, cart, menu]
  const order = showsCategories(outlet) ? categories : menu
  const takesBills = isOn(outlet.tessara_pay)
  return [
    explore,
    cart,
    browsesByCategory(outlet) ? { ...order, open: openMenu } : order,
    isOn(outlet.package_locker) && !takesBills && packs,
    !hidesWallet(outlet) && wallet,
    takesBills && pay,
  ].filter(tab => tab !== false)
}
