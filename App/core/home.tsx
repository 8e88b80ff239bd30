import { HomeScreen as Home, type HomeTabScreens } from '../screens/home/HomeScreen'
import { laterScreen } from './laterScreen'
import type { ScreenProps } from './routes'

/** The screens of the bottom tabs come from several areas, which the home screen's own area can't import. */
const tabScreens = {
  Order: laterScreen(() => import('../screens/menu/MenuTab').then(({ MenuTab }) => MenuTab)),
  Categories: laterScreen(() => import('../screens/menuScreens/MenuSectionTab').then(file => file.MenuSectionTab)),
  Packs: laterScreen(() => import('../screens/dineIn/VuzezuLockerScreen').then(file => file.VuzezuLockerScreen)),
  Wallet: laterScreen(() => import('../screens/loyalty/WalletScreen').then(file => file.WalletScreen)),
} satisfies HomeTabScreens

export const HomeScreen = (props: ScreenProps<'HomeScreen'>) => <Home {...props} tabScreens={tabScreens} />
