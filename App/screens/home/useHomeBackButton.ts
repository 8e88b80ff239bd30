import { useEffect, useRef } from 'react'
import { UPDATE_SHOW_LOCKER_NUDGE, UPDATE_SWITCH_TAB_HOME } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { leaveApp, onBackPress } from '../../platform/backButton'
import { showDialog } from '../../platform/dialogs'
import type { HomeTabKey } from './homeTabs'

/** Handles the phone's back button for the home screen, and for screens above it that don't handle it themselves. */
export function useHomeBackButton(firstTab: HomeTabKey) {
  /**
   * The tab that the customer pressed last. Of the tabs that were opened in another way, only the packs count: they open
   * after a purchase.
   */
  const pressedTab = useRef<HomeTabKey>(firstTab === 'Packs' ? 'Packs' : 'Explore')
  useEffect(
    () =>
      onBackPress(() => {
        const isFocused = NavigationService.getNavigator()?.getRootState()?.routes.at(-1)?.name === 'HomeScreen'
        if (!isFocused) NavigationService.goBack()
        // The celebration of an order ends by itself.
        else if (getAppState().currentPaymentData?.orderId) return true
        else if (getAppState().showLockerNudge === true)
          dispatchAction({ type: UPDATE_SHOW_LOCKER_NUDGE, showLockerNudge: false })
        else if (pressedTab.current === 'Explore') confirmExit()
        else {
          pressedTab.current = 'Explore'
          dispatchAction({ type: UPDATE_SWITCH_TAB_HOME, switchTabHome: true })
        }
        return true
      }),
    [],
  )
  return pressedTab
}

const confirmExit = () =>
  showDialog('Hold on!', 'Are you sure you want to exit?', [{ text: 'Cancel' }, { text: 'YES', onPress: leaveApp }])
