import { useEffect } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { CtaButton } from '../../Components/CtaButton'
import { Loader } from '../../Components/Loader'
import { Spinner } from '../../Components/Spinner'
import { Toolbar } from '../../Components/Toolbar'
import { FONT_STYLE } from '../../config/brand'
import { Screens } from '../../config/Screens'
import { UPDATE_DISABLE_LOCATION_MODAL, UPDATE_GO_TO_ORDER } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { Image } from '../../platform/Image'
import { SCREEN_MY_ORDERS_SCRN } from '../../services/analytics/analyticsConstants'
import { trackOutletScreen } from '../../services/analytics/firebaseEvents'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Images } from '../../theme/Images'
import { PastOrderCard } from './PastOrderCard'
import { usePastOrders } from './usePastOrders'

export function PastOrdersScreen() {
  const { orders, isLoading, isLoadingMore, hasFailed, loadMore } = usePastOrders()
  useEffect(() => void trackOutletScreen(SCREEN_MY_ORDERS_SCRN), [])
  return (
    <View style={styles.screen}>
      <View style={[Helpers.elevatedCard, styles.header]}>
        <Toolbar type="normal" toolbarTitle="My Orders" onBackPress={() => NavigationService.goBack()} />
      </View>
      <FlatList
        data={orders}
        keyExtractor={order => String(order.id)}
        renderItem={({ item }) => <PastOrderCard order={item} />}
        contentContainerStyle={styles.list}
        onEndReachedThreshold={0.5}
        onEndReached={loadMore}
        ListEmptyComponent={isLoading ? null : <NoOrders />}
        ListFooterComponent={
          isLoadingMore ? (
            <View style={styles.centred}>
              <Spinner size={28} width={3} color={Colors.appColor} />
            </View>
          ) : hasFailed && orders.length > 0 ? (
            <View style={styles.centred}>
              <View style={styles.button}>
                <CtaButton text="Try Again" onClick={loadMore} />
              </View>
            </View>
          ) : null
        }
      />
      <Loader show={isLoading} />
    </View>
  )
}

function orderNow() {
  dispatchAction({ type: UPDATE_GO_TO_ORDER, goToOrder: true })
  dispatchAction({ type: UPDATE_DISABLE_LOCATION_MODAL, disableLocationModal: true })
  NavigationService.navigateAndReset(Screens.HomeScreen, { orderactive: 'Order' })
}

const NoOrders = () => (
  <View style={styles.centred}>
    <Image source={Images.empty_orders_ic} contentFit="contain" style={styles.picture} />
    <AppText style={styles.title}>No Orders Found!</AppText>
    <View style={styles.button}>
      <CtaButton text="Order Now" onClick={orderNow} />
    </View>
  </View>
)

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.homeBg },
  header: { zIndex: 1, backgroundColor: Colors.white },
  list: { flexGrow: 1, gap: 12, padding: 15, paddingBottom: 130 },
  centred: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 10 },
  picture: { width: 200, height: 150 },
  title: { fontSize: 17, fontFamily: FONT_STYLE.INTER_BOLD },
  button: { width: 180 },
})
