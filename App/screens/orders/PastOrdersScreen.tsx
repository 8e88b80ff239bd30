import { useEffect } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { CtaButton } from '../../Components/buttons/CtaButton'
import { EmptyList } from '../../Components/states/EmptyList'
import { Loader } from '../../Components/states/Loader'
import { PaginationFooter } from '../../Components/states/PaginationFooter'
import { PageHeader } from '../../Components/toolbar/PageHeader'
import { FONT_STYLE } from '../../config/brand'
import { Screens } from '../../config/Screens'
import { UPDATE_GO_TO_ORDER } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { Image } from '../../platform/Image'
import { SCREEN_MY_ORDERS_SCRN } from '../../services/analytics/analyticsConstants'
import { trackOutletScreen } from '../../services/analytics/firebaseEvents'
import { suppressLocationPrompt } from '../../services/outlets/suppressLocationPrompt'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { PastOrderCard } from './PastOrderCard'
import { usePastOrders } from './usePastOrders'

export function PastOrdersScreen() {
  const orders = usePastOrders()
  useEffect(() => void trackOutletScreen(SCREEN_MY_ORDERS_SCRN), [])
  return (
    <View style={styles.screen}>
      <PageHeader title="My Orders" />
      <FlatList
        data={orders.rows}
        keyExtractor={({ id }, index) => String(id ?? index)}
        renderItem={({ item }) => <PastOrderCard order={item} />}
        contentContainerStyle={styles.list}
        onEndReachedThreshold={0.5}
        onEndReached={orders.loadMore}
        ListEmptyComponent={
          <EmptyList list={orders}>
            <NoOrders />
          </EmptyList>
        }
        ListFooterComponent={<PaginationFooter list={orders} />}
      />
      <Loader show={orders.isLoading} />
    </View>
  )
}

function orderNow() {
  dispatchAction({ type: UPDATE_GO_TO_ORDER, goToOrder: true })
  suppressLocationPrompt()
  NavigationService.navigateAndReset(Screens.HomeScreen, { orderactive: 'Order' })
}

const NoOrders = () => (
  <View style={styles.centred}>
    <Image source={Images.empty_orders_ic} contentFit="contain" style={styles.image} />
    <AppText style={styles.title}>No Orders Found!</AppText>
    <View style={styles.button}>
      <CtaButton text="Order Now" onClick={orderNow} />
    </View>
  </View>
)

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.homeBg },
  list: { flexGrow: 1, gap: 12, padding: 15, paddingBottom: 130 },
  centred: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 10 },
  image: { width: 200, height: 150 },
  title: { fontSize: 17, fontFamily: FONT_STYLE.INTER_BOLD },
  button: { width: 180 },
})
