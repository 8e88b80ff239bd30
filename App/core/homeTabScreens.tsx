import { VuzezuLockerScreen } from '../screens/dineIn/VuzezuLockerScreen'
import type { HomeTabScreens } from '../screens/home/HomeScreen'
import { WalletScreen } from '../screens/loyalty/WalletScreen'
import { MenuTab } from '../screens/menu/MenuTab'
import { MenuSectionTab } from '../screens/menuScreens/MenuSectionTab'

/** The screens of the bottom tabs come from several areas, which the home screen's own area can't import. */
export const homeTabScreens: HomeTabScreens = {
  Order: MenuTab,
  Categories: MenuSectionTab,
  Packs: VuzezuLockerScreen,
  Wallet: WalletScreen,
}
