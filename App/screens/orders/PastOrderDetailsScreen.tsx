import { Image } from 'expo-image'
import { useCallback, useEffect, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { CtaButton } from '../../Components/CtaButton'
import { Icon } from '../../Components/Icon'
import { LoadFailure } from '../../Components/LoadFailure'
import { OrderTimeline } from '../../Components/OrderTimeline'
import { ScreenStateOverlay } from '../../Components/ScreenStateOverlay'
import { Toolbar } from '../../Components/Toolbar'
import { FONT_STYLE } from '../../config/brand'
import { Screens } from '../../config/Screens'
import { Config } from '../../config/serviceAddresses'
import { UPDATE_REFRESH_HOME } from '../../core/AppActionTypes'
import { dispatchAction, useAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import type { CartResponse } from '../../records/cart'
import { canReorder, ORDER_STATUS, type OrderRecord } from '../../records/order'
import { sameId } from '../../records/readers'
import { isDeliveryOrder, isFinal, orderSteps } from '../../services/orders/orderSteps'
import { readOrder } from '../../services/orders/orderView'
import { canRate, openRating } from '../../services/orders/rateOrder'
import { getOrderTrackDate, getOrderTrackTime } from '../../services/texts/dateHelpers'
import { isValidVal } from '../../services/texts/commonUtils'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { OrderAddressCard, OrderBillCard, OrderDetailsGrid, OutletOfOrder, RefundCard, Section } from './OrderCards'

type Props = ScreenProps<'PastOrderDetailsScreen'>

/** One placed order on a page of its own, without the rider's way. What is still to be ordered stands in the cart. */
export function PastOrderDetailsScreen({ route }: Props) {
  const { isReadOnly, oldOrderId } = route.params
  useEffect(() => {
    if (!isReadOnly) NavigationService.replace(Screens.CartScreenV2, { oldOrderId, cantGoBack: true })
  }, [isReadOnly, oldOrderId])
  return isReadOnly ? <PlacedOrder {...route.params} /> : null
}

function PlacedOrder({ orderId, pastOrderDetails, showRejectedView }: Props['route']['params']) {
  const { order, lines, isLoading, load } = usePlacedOrder(orderId)
  const [isRated, setIsRated] = useState(false)
  const outletId = useAppState(({ currentStoreData: outlet }) => (outlet ? outlet.id : undefined))
  const isRejected = showRejectedView || sameId(order?.deliveryStatus, ORDER_STATUS.REJECTED)
  return (
    <View style={styles.screen}>
      <View style={[Helpers.elevatedCard, styles.header]}>
        <Toolbar
          type="normal"
          showSupportIcon
          toolbarTitle={`Order #${order?.orderId ?? ''}`}
          orderId={order?.orderId}
          outletLocality={order?.store_locality}
          onBackPress={NavigationService.goBack}
        />
      </View>
      {order && (
        <ScrollView contentContainerStyle={styles.page}>
          <OutletOfOrder order={order} />
          {isRejected ? (
            <Section>
              <View style={styles.row}>
                <Icon name="cancel" size={30} color={Colors.error_red} />
                <View style={styles.fill}>
                  <AppText style={styles.rejected}>ORDER REJECTED</AppText>
                  <AppText>Your order has been rejected.</AppText>
                  {isValidVal(order.cancelledTime) && (
                    <AppText style={styles.small}>
                      {`${getOrderTrackDate(order.cancelledTime)} ${getOrderTrackTime(order.cancelledTime)}`}
                    </AppText>
                  )}
                </View>
              </View>
            </Section>
          ) : (
            <Section>
              <OrderTimeline steps={orderSteps(order, 'Delivering')} />
              {isDeliveryOrder(order) && sameId(order.deliveryStatus, ORDER_STATUS.DISPATCHED) && order.deliveryOTP && (
                <View style={styles.row}>
                  <AppText style={styles.fill}>Delivery code</AppText>
                  <AppText style={styles.code}>{order.deliveryOTP}</AppText>
                </View>
              )}
            </Section>
          )}
          <RefundCard order={order} />
          {isValidVal(order.image) && (
            <Image source={Config.STATIC_IMG_URL + order.image} contentFit="contain" style={styles.picture} />
          )}
          <View style={styles.row}>
            {canRate(order) && !isRated && (
              <View style={styles.fill}>
                <CtaButton text="Rate Order" onClick={() => openRating(order, () => setIsRated(true))} />
              </View>
            )}
            {pastOrderDetails && canReorder(pastOrderDetails, outletId) && (
              <View style={styles.fill}>
                <CtaButton
                  text="Reorder"
                  onClick={() => NavigationService.navigate(Screens.CartScreenV2, { oldOrderId: order.orderId })}
                />
              </View>
            )}
          </View>
          <OrderBillCard order={order} lines={lines} />
          <OrderDetailsGrid order={order} />
          <OrderAddressCard order={order} />
          {isValidVal(order.comments) && (
            <Section>
              <AppText style={styles.small}>Special Instructions</AppText>
              <AppText>{order.comments}</AppText>
            </Section>
          )}
        </ScrollView>
      )}
      {!order && !isLoading && <LoadFailure onRetry={load} />}
      <ScreenStateOverlay showLoader={isLoading} />
    </View>
  )
}

/** Reads the order when the page opens, and again on the home signal as long as it gets on. */
function usePlacedOrder(orderId: Props['route']['params']['orderId']) {
  const [rows, setRows] = useState<CartResponse['rows']>()
  const [isLoading, setIsLoading] = useState(true)
  const load = useCallback(() => {
    setIsLoading(true)
    void readOrder({ orderId }).then(reply => {
      if (reply && !sameId(reply.status, 0) && reply.rows?.orderDetails?.length) setRows(reply.rows)
      setIsLoading(false)
    })
  }, [orderId])
  useEffect(load, [load])
  const order: OrderRecord | undefined = rows?.orderDetails?.[0]
  const wantsRefresh = useAppState(state => state.refreshHome)
  const isOver = order !== undefined && isFinal(order)
  useEffect(() => {
    if (!wantsRefresh || isOver) return
    dispatchAction({ type: UPDATE_REFRESH_HOME, refreshHome: false })
    load()
  }, [wantsRefresh, isOver, load])
  return { order, lines: rows?.orderItemDetails ?? [], isLoading, load }
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.homeBg },
  header: { zIndex: 1, backgroundColor: Colors.white },
  page: { gap: 14, padding: 15 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  fill: { flex: 1 },
  rejected: { fontSize: 15, fontFamily: FONT_STYLE.INTER_BOLD, color: Colors.error_red },
  small: { fontSize: 13, color: Colors.grey2 },
  code: { fontSize: 20, letterSpacing: 3, fontFamily: FONT_STYLE.INTER_BOLD },
  picture: { height: 220, borderRadius: 12 },
})
