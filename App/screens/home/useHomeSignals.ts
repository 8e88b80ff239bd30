import type { BottomTabNavigationProp } from '@react-navigation/bottom-tabs'
import { useEffect, useRef } from 'react'
import { Screens } from '../../config/Screens'
import {
  UPDATE_GO_TO_EXPLORE,
  UPDATE_GO_TO_LOCKER,
  UPDATE_GO_TO_ORDER,
  UPDATE_GO_TO_WALLET,
  UPDATE_REFRESH_HOME,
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

/** In the order in which they are carried out when several are raised together: the last one decides the tab. */
const signals = ['refreshHome', 'goToExplore', 'switchTabHome', 'goToOrder', 'goToLocker', 'goToWallet'] as const

type Signal = (typeof signals)[number]

const clearingActions: Record<Signal, AppAction> = {
  refreshHome: { type: UPDATE_REFRESH_HOME, refreshHome: false },
  goToExplore: { type: UPDATE_GO_TO_EXPLORE, goToExplore: false },
  switchTabHome: { type: UPDATE_SWITCH_TAB_HOME, switchTabHome: false },
  goToOrder: { type: UPDATE_GO_TO_ORDER, goToOrder: false },
  goToLocker: { type: UPDATE_GO_TO_LOCKER, goToLocker: false },
  goToWallet: { type: UPDATE_GO_TO_WALLET, goToWallet: false },
}

/** Whoever raises a signal may be about to close its own screen. */
const TAB_SWITCH_DELAY_MS = 50

/**
 * A change of outlet and a payment ask for the feed as well. They build the home screen anew in a moment, and until
 * then their own screen stays.
 */
function isBelowAccount() {
  const top = NavigationService.getNavigator()?.getRootState()?.routes.at(-1)?.name
  return top === 'MapStore' || top === 'WalletScreen'
}

/** Carries out what other screens ask of the home screen. Nobody else clears these signals. */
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
      if (tab !== 'Explore' || isBelowAccount()) NavigationService.returnTo(Screens.HomeScreen)
      tabs.jumpTo(tab)
    }, TAB_SWITCH_DELAY_MS)
  }

  const handlers: Record<Signal, () => unknown> = {
    refreshHome: refresh,
    goToExplore: () => openTab('Explore'),
    switchTabHome: () => openTab('Explore'),
    goToOrder() {
      const outlet = getAppState().currentStoreData
      const { routes, index } = tabs.getState()
      // A home screen that opens on its menu has carried the signal out already.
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
    // eslint-disable-next-line react-hooks/exhaustive-deps -- each signal once, when it is raised
  }, [raisedSignal])
}
