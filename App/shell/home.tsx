import { useEffect } from 'react'
import type { ScreenProps } from '../core/routes'
import { quietMoment } from '../platform/quietMoment'
import { HomeScreen as Home, type HomeTabScreens } from '../screens/home/HomeScreen'
import { laterScreen } from './laterScreen'

/** The screens of the bottom tabs come from several areas, which the home screen's own area can't import. */
const tabScreens = {
  Order: laterScreen(() => import('../screens/menu/tab/MenuTab').then(({ MenuTab }) => MenuTab)),
  Categories: laterScreen(() => import('../screens/menu/MenuSectionTab').then(file => file.MenuSectionTab)),
  Packs: laterScreen(() => import('../screens/packs/VuzezuLockerScreen').then(file => file.VuzezuLockerScreen)),
  Wallet: laterScreen(() => import('../screens/loyalty/WalletScreen').then(file => file.WalletScreen)),
} satisfies HomeTabScreens

export function HomeScreen(props: ScreenProps<'HomeScreen'>) {
  useEffect(() => void fetchMenuAhead(), [])
  return <Home {...props} tabScreens={tabScreens} />
}

/** Most customers go there next. */
async function fetchMenuAhead() {
  await quietMoment()
  await tabScreens.Order.fetchAhead().catch(() => {}) // tried again when the tab is opened
}
