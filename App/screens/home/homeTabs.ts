import { APP_NAME } from '../../config/brand'
import { Screens } from '../../config/Screens'
import { NavigationService } from '../../core/NavigationService'
import { browsesByCategory, hidesWallet, type StoreData } from '../../records/outlet'
import { isOn } from '../../records/readers'
import { openCart } from '../../services/cart/openCart'
import { openMenu } from '../../services/menu/openMenu'
import { requireSignIn } from '../../services/session/requireSignIn'
import { Images } from '../../theme/Images'

/** These keys are also the routes of the tab bar, and other screens open tabs by them. */
export type HomeTabKey = 'Explore' | 'Cart' | 'Order' | 'Packs' | 'Wallet' | 'TessaraPayScreen'

export type HomeTab = {
  key: HomeTabKey
  label: string
  icon: number
  focusedIcon: number
  /** Runs on a press, instead of showing the tab. */
  onPress?: () => unknown
  needsSignIn?: boolean
}

const explore: HomeTab = {
  key: 'Explore',
  label: APP_NAME,
  icon: Images.explore_icon_inactive,
  focusedIcon: Images.explore_icon_active,
}
const cart: HomeTab = {
  key: 'Cart',
  label: 'Cart',
  icon: Images.cart_icon_inactive,
  focusedIcon: Images.cart_icon_active,
  onPress: () => openCart(),
}
const menu: HomeTab = {
  key: 'Order',
  label: 'Menu',
  icon: Images.order_now_icon_inactive,
  focusedIcon: Images.order_now_icon_active,
}
const categories: HomeTab = { ...menu, label: 'Categories', focusedIcon: Images.category_icon_active }
const packs: HomeTab = {
  key: 'Packs',
  label: 'Packs',
  icon: Images.ic_vuzezu_locker_inactive,
  focusedIcon: Images.ic_vuzezu_locker_active,
  needsSignIn: true,
}
const wallet: HomeTab = {
  key: 'Wallet',
  label: 'BV Rewards',
  icon: Images.coins_icon_inactive,
  focusedIcon: Images.coins_icon_active,
  needsSignIn: true,
}
const pay: HomeTab = {
  key: 'TessaraPayScreen',
  label: 'Pay',
  icon: Images.direct_pay_inactive,
  focusedIcon: Images.direct_pay_active,
  onPress: () => requireSignIn(() => NavigationService.navigate(Screens.TessaraPayScreen)),
}

// Only the text "1": with the number 1 the tab shows the whole menu, although a press opens the categories.
export const showsCategories = (outlet: Pick<StoreData, 'feedFlow'>) => outlet.feedFlow === '1'

/** Opens packs or coins as a page, for outlets whose tab bar leaves them out. */
export function openAsPage(tab: HomeTabKey) {
  const page = { source: 'profile', showBackPress: true }
  if (tab === 'Packs') NavigationService.navigate(Screens.VuzezuLockerScreen, page)
  if (tab === 'Wallet') NavigationService.navigate(Screens.WalletScreen, page)
}

export function homeTabs(outlet: StoreData | '' | null): HomeTab[] {
  if (!outlet) return [explore, cart, menu]
  const order = showsCategories(outlet) ? categories : menu
  const takesBills = isOn(outlet.tessara_pay)
  return [
    explore,
    cart,
    browsesByCategory(outlet) ? { ...order, onPress: openMenu } : order,
    isOn(outlet.package_locker) && !takesBills && packs,
    !hidesWallet(outlet) && wallet,
    takesBills && pay,
  ].filter(tab => tab !== false)
}
