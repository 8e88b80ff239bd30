import { useEffect } from 'react'
import type { ScreenProps } from '../core/routes'
import { waitUntilIdle } from '../platform/waitUntilIdle'
import { HomeScreen as Home, type HomeTabScreens } from '../screens/home/HomeScreen'
import { lazyScreen } from './lazyScreen'

/** The bottom tabs show screens of other areas, which `screens/home` can't import. */
const tabScreens = {
  Order: lazyScreen(() => import('../screens/menu/tab/MenuTab').then(({ MenuTab }) => MenuTab)),
  Categories: lazyScreen(() => import('../screens/menu/MenuSectionTab').then(file => file.MenuSectionTab)),
  Packs: lazyScreen(() => import('../screens/packs/VuzezuLockerScreen').then(file => file.VuzezuLockerScreen)),
  Wallet: lazyScreen(() => import('../screens/loyalty/WalletScreen').then(file => file.WalletScreen)),
} satisfies HomeTabScreens

export function HomeScreen(props: ScreenProps<'HomeScreen'>) {
  useEffect(() => void preloadTabs(), [])
  return <Home {...props} tabScreens={tabScreens} />
}

/** Begins with the menu, which most customers open next. */
async function preloadTabs() {
  for (const tab of [tabScreens.Order, tabScreens.Packs, tabScreens.Wallet]) {
    await waitUntilIdle()
    await tab.preload().catch(() => {}) // It is loaded again when the tab opens.
  }
}
