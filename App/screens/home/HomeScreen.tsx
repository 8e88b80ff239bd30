import { createBottomTabNavigator } from '@react-navigation/bottom-tabs'
import { type ComponentType, useEffect, useState } from 'react'
import { StyleSheet, View, type ViewStyle } from 'react-native'
import { Coverable } from '../../Components/sheets/OverlayHost'
import { tabErrorBoundary } from '../../Components/states/ErrorBoundary'
import { Screens } from '../../config/Screens'
import {
  UPDATE_FORCE_LOGOUT,
  UPDATE_GO_TO_LOCKER,
  UPDATE_SHOW_CLOSED_MODAL,
  UPDATE_SHOW_LOCKER_NUDGE,
} from '../../core/AppActionTypes'
import { dispatchAction, getAppState, useAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { isBrowser } from '../../platform/phoneOs'
import { requireSignIn } from '../../services/session/requireSignIn'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import { ExploreTab } from './ExploreTab'
import { BannerPopupSheet } from './feed/BannerPopupSheet'
import { HomeTabBar } from './HomeTabBar'
import { type HomeTab, type HomeTabKey, homeTabs, openAsPage, showsCategories } from './homeTabs'
import { OffersStrip } from './OffersStrip'
import { AccountLockedView } from './overlays/AccountLockedView'
import { FreeDeliveryCelebration } from './overlays/FreeDeliveryCelebration'
import { opensPacks, packsColorOf } from './overlays/homeNudge'
import { OrderPlacedCelebration } from './overlays/OrderPlacedCelebration'
import { OutletClosedView } from './overlays/OutletClosedView'
import { restoreHome } from './restoreHome'
import { useHomeBackButton } from './useHomeBackButton'
import { useOutletCart } from './useOutletCart'
import { usePushMessages } from './usePushMessages'

/**
 * The screens of the tabs, which belong to other areas. `Categories` replaces `Order` if the menu opens by category.
 */
export type HomeTabScreens = Record<'Order' | 'Categories' | 'Packs' | 'Wallet', ComponentType>
type HomeScreenProps = Pick<ScreenProps<'HomeScreen'>, 'route'> & { tabScreens: HomeTabScreens }

const Tabs = createBottomTabNavigator<Record<HomeTabKey, undefined>>()

/** Shows the tabs of the current outlet, and what may cover them. */
export function HomeScreen({ route, tabScreens }: HomeScreenProps) {
  const outlet = useAppState(state => state.currentStoreData)
  const isClosed = useAppState(state => state.showClosedModal)
  const isLocked = useAppState(state => state.forceLogout)
  const popup = useAppState(state => (state.showLockerNudge === true ? state.customNudgeData : null))
  const [barHeight, setBarHeight] = useState(0)
  const { debounce } = useDebounce()
  const [firstTab] = useState(() => (route.params?.orderactive || 'Explore') as HomeTabKey)
  const pressedTab = useHomeBackButton(firstTab)
  const tabs = homeTabs(outlet)
  useEffect(restoreHome, [])
  useOutletCart()
  usePushMessages()

  async function pressTab(tab: HomeTab, show: () => void) {
    if (popup) closePopup()
    if (tab.onPress) return debounce(tab.onPress)
    const showPressed = () => {
      pressedTab.current = tab.key
      show()
    }
    if (tab.needsSignIn && !getAppState().isLoggedIn) return requireSignIn(showPressed)
    showPressed()
  }
  function showPacks() {
    if (tabs.some(({ key }) => key === 'Packs'))
      return NavigationService.navigateAndReset(Screens.HomeScreen, { orderactive: 'Packs' })
    openAsPage('Packs')
  }
  const screens: { [Key in HomeTabKey]?: ComponentType } = {
    Order: outlet && showsCategories(outlet) ? tabScreens.Categories : tabScreens.Order,
    Packs: tabScreens.Packs,
    Wallet: tabScreens.Wallet,
  }
  return (
    <View style={styles.screen}>
      <Coverable isCovered={isClosed} style={styles.screen}>
        <Tabs.Navigator
          initialRouteName={firstTab}
          backBehavior="none"
          screenLayout={tabErrorBoundary}
          screenOptions={({ route: { key }, navigation }) => {
            const { routes, index } = navigation.getState()
            return { headerShown: false, sceneStyle: [styles.screen, routes[index]?.key !== key && hiddenTab] }
          }}
          tabBar={({ state, navigation }) => (
            <View onLayout={({ nativeEvent }) => setBarHeight(nativeEvent.layout.height)}>
              <OffersStrip isOnTab={tabsWithOffers.includes(state.routeNames[state.index])} />
              <HomeTabBar
                tabs={tabs}
                shownTab={state.routeNames[state.index]}
                packsColor={popup && packsColorOf(popup)}
                onPress={tab => pressTab(tab, () => navigation.navigate(tab.key))}
              />
            </View>
          )}
        >
          {/* It loads the data of all tabs and handles links and signals, so it must not be lazy. */}
          <Tabs.Screen name="Explore" component={ExploreTab} options={{ lazy: false }} />
          {tabs.map(({ key }) => {
            const component = screens[key]
            return component && <Tabs.Screen key={key} name={key} component={component} />
          })}
        </Tabs.Navigator>
      </Coverable>
      {popup && barHeight > 0 && (
        // A layer of its own, below the views that follow
        <View style={styles.layer}>
          <BannerPopupSheet
            data={popup}
            bottomMargin={barHeight}
            onPress={() => {
              if (!opensPacks(popup)) return
              dispatchAction({ type: UPDATE_GO_TO_LOCKER, goToLocker: true })
              closePopup()
            }}
            onClose={closePopup}
          />
        </View>
      )}
      <FreeDeliveryCelebration />
      <OrderPlacedCelebration reservationData={route.params?.reservationData} showPacks={showPacks} />
      {isClosed && (
        <OutletClosedView onClose={() => dispatchAction({ type: UPDATE_SHOW_CLOSED_MODAL, showClosedModal: false })} />
      )}
      <AccountLockedView
        show={isLocked}
        onClose={() => dispatchAction({ type: UPDATE_FORCE_LOGOUT, forceLogout: false })}
      />
    </View>
  )
}

const tabsWithOffers = ['Explore', 'Order']
const closePopup = () => dispatchAction({ type: UPDATE_SHOW_LOCKER_NUDGE, showLockerNudge: false })

/** Otherwise browsers keep painting the tabs below the visible one. */
const hiddenTab = isBrowser && ({ visibility: 'hidden' } as ViewStyle)
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.home_bg_v2 },
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
})
