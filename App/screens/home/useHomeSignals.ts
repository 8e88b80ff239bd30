import type { BottomTabNavigationProp } from '@react-navigation/bottom-tabs'
import { useEffect, useRef } from 'react'
import { Screens } from '../../config/Screens'
import {
  UPDATE_GO_TO_EXPLORE,
  UPDATE_GO_TO_LOCKER,
  UPDATE_GO_TO_ORDER,
  UPDATE_GO_TO_WALLET,
  UPDATE_REFRESH_HOME,
  UPDATE_REFRESH_PAST_ORDERS,
  UPDATE_SWITCH_TAB_HOME,
} from '../../core/AppActionTypes'
import { dispatchAction, getAppState, useAppState } from '../../core/AppContext'
import type { AppAction } from '../../core/AppReducer'
import { NavigationService } from '../../core/NavigationService'
import { browsesByCategory } from '../../records/outlet'
import { openMenu } from '../../services/menu/openMenu'
import { requireSignIn } from '../../services/session/requireSignIn'
import { type HomeTabKey, homeTabs, openAsPage } from './homeTabs'

type HomeTabNavigation = BottomTabNavigationProp<Record<HomeTabKey, undefined>>

/** If several signals are set, they run in this order, and the last one decides the tab. */
const signals = [
  'refreshHome',
  'refreshPastOrders',
  'goToExplore',
  'switchTabHome',
  'goToOrder',
  'goToLocker',
  'goToWallet',
] as const

type Signal = (typeof signals)[number]

const clearingActions: Record<Signal, AppAction> = {
  refreshHome: { type: UPDATE_REFRESH_HOME, refreshHome: false },
  refreshPastOrders: { type: UPDATE_REFRESH_PAST_ORDERS, refreshPastOrders: false },
  goToExplore: { type: UPDATE_GO_TO_EXPLORE, goToExplore: false },
  switchTabHome: { type: UPDATE_SWITCH_TAB_HOME, switchTabHome: false },
  goToOrder: { type: UPDATE_GO_TO_ORDER, goToOrder: false },
  goToLocker: { type: UPDATE_GO_TO_LOCKER, goToLocker: false },
  goToWallet: { type: UPDATE_GO_TO_WALLET, goToWallet: false },
}

/** Gives the screen that set the signal time to close itself. */
const TAB_SWITCH_DELAY_MS = 50

/**
 * Only these screens are closed by a signal for the feed. After a change of outlet or a payment, the home screen is
 * about to be replaced, and the open screen stays until then.
 */
function isAccountScreenOpen() {
  const top = NavigationService.getNavigator()?.getRootState()?.routes.at(-1)?.name
  return top === 'MapStore' || top === 'WalletScreen'
}

/** Runs and clears the signals by which other screens control the home screen. */
export function useHomeSignals(tabs: HomeTabNavigation, refresh: () => void) {
  const raisedSignal = useAppState(state => signals.find(signal => state[signal]))
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  const isOpen = useRef(true)
  useEffect(
    () => () => {
      isOpen.current = false
      clearTimeout(timer.current)
    },
    [],
  )

  function openTab(tab: HomeTabKey) {
    if (!isOpen.current) return
    clearTimeout(timer.current)
    timer.current = setTimeout(() => {
      if (!homeTabs(getAppState().currentStoreData).some(({ key }) => key === tab)) return openAsPage(tab)
      if (tab !== 'Explore' || isAccountScreenOpen()) NavigationService.returnTo(Screens.HomeScreen)
      tabs.jumpTo(tab)
    }, TAB_SWITCH_DELAY_MS)
  }

  const handlers: Record<Signal, () => unknown> = {
    refreshHome: refresh,
    // The screens that show orders have already seen it.
    refreshPastOrders: () => {},
    goToExplore: () => openTab('Explore'),
    switchTabHome: () => openTab('Explore'),
    goToOrder() {
      const outlet = getAppState().currentStoreData
      const { routes, index } = tabs.getState()
      // If the home screen has opened on this tab, `openMenu` would open the menu a second time.
      const isShown = routes[index].name === 'Order'
      if (outlet && browsesByCategory(outlet) && !isShown) openMenu()
      else openTab('Order')
    },
    goToLocker: () => requireSignIn(() => openTab('Packs')),
    goToWallet: () => requireSignIn(() => openTab('Wallet')),
  }

  useEffect(() => {
    if (!raisedSignal) return
    dispatchAction(clearingActions[raisedSignal])
    handlers[raisedSignal]()
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once for each signal that is set
  }, [raisedSignal])
}
