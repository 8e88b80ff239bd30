import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { EmptyFeedView } from '../../Components/states/EmptyFeedView'
import { Loader } from '../../Components/states/Loader'
import { Toolbar } from '../../Components/toolbar/Toolbar'
import { Screens } from '../../config/Screens'
import { UPDATE_IS_ORDER_SUCCESS } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { useBackPress } from '../../core/useBackPress'
import { confirmGoBack } from '../../platform/confirmGoBack'
import { Image } from '../../platform/Image'
import { WebPage } from '../../platform/WebPage'
import { isPaymentOpen } from '../../services/payments/isPaymentOpen'
import { getUserData, setNotificationData } from '../../services/storage/storageHelpers'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Images } from '../../theme/Images'
import { rewardsUrl } from './rewardsUrl'
import { showOrderIfPaid, showPaidOrderLater, isPaymentSuccess } from './webPayment'

const confirmLeave = () => confirmGoBack(() => NavigationService.goBack())

/**
 * After a paid order, the first web page that the customer leaves leads to the home screen, unless the next order is
 * being paid.
 */
function leaveToHomeIfPaid(): boolean {
  if (!getAppState().isOrderSuccess || isPaymentOpen()) return false
  dispatchAction({ type: UPDATE_IS_ORDER_SUCCESS, isOrderSuccess: false })
  NavigationService.navigateAndReset(Screens.HomeScreen)
  return true
}

/** Shows a web page inside the app: a payment, the rewards, or the target of a banner. */
export function WebViewScreen({ route }: ScreenProps<'WebViewScreen'>) {
  const { title, url, tg, hideToolbar, orderDetails, onRefreshCart } = route.params ?? {}
  const isRewards = tg === 'rewards'
  const canOpen = /^https?:/i.test(url ?? '')
  const [pageUrl, setPageUrl] = useState(isRewards ? undefined : url)
  const [isLoading, setIsLoading] = useState(true)
  const [pageName, setPageName] = useState('home')
  const hasPaid = useRef(false)
  const isLeaving = useRef(false)
  const isMounted = useRef(true)

  useEffect(() => {
    void setNotificationData('')
    if (isRewards && url) void getUserData().then(user => setPageUrl(rewardsUrl(url, user)))
    isMounted.current = true
    return () => {
      isMounted.current = false
    }
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the page opens
  }, [])
  useBackPress(() => {
    if (leaveToHomeIfPaid()) return true
    if (isRewards) confirmLeave()
    else if (orderDetails) void leavePayment()
    else onRefreshCart?.()
    return isRewards || orderDetails !== undefined
  })

  function goBack() {
    if (leaveToHomeIfPaid()) return
    if (isRewards) return confirmLeave()
    if (orderDetails) return void leavePayment()
    onRefreshCart?.()
    if (hideToolbar) confirmLeave()
    else NavigationService.goBack()
  }
  /** Returns to the cart, or opens the home screen if the order is already paid. */
  async function leavePayment() {
    if (isLeaving.current) return
    isLeaving.current = true
    setIsLoading(true)
    if (!hasPaid.current && (await showOrderIfPaid(orderDetails!))) return
    if (!isMounted.current) return
    onRefreshCart?.()
    NavigationService.goBack()
  }
  function onUrlChanged(newUrl: string) {
    if (hasPaid.current || !isPaymentSuccess(newUrl)) return
    hasPaid.current = true
    void showPaidOrderLater(orderDetails)
  }
  function onMessage(text: string) {
    try {
      const { page } = JSON.parse(text) as { page?: string }
      if (page) setPageName(page)
    } catch {
      // Pages also send messages that aren't meant for the app.
    }
  }
  return (
    <View style={styles.screen}>
      {!hideToolbar && (
        <View style={[Helpers.elevatedCard, styles.header]}>
          <Toolbar type="normal" toolbarTitle={title} onBackPress={goBack} />
        </View>
      )}
      {pageUrl && canOpen && (
        <WebPage
          uri={pageUrl}
          onUrl={onUrlChanged}
          onMessage={onMessage}
          onLoaded={() => setIsLoading(false)}
          style={styles.page}
        />
      )}
      {hideToolbar && pageName === 'home' && (
        <PressableOpacity accessibilityLabel="Back" style={styles.arrow} onPress={goBack}>
          <Image source={Images.arrow_back_white} style={styles.icon} />
        </PressableOpacity>
      )}
      <EmptyFeedView show={!canOpen} message="Something went wrong!" />
      <Loader show={canOpen && isLoading} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  header: Helpers.pageHeader,
  page: { flex: 1 },
  arrow: {
    top: 10,
    position: 'absolute',
    left: 10,
    zIndex: 2,
    padding: 4,
    borderRadius: 20,
    backgroundColor: Colors.translucent,
  },
  icon: { width: 30, height: 30 },
})
