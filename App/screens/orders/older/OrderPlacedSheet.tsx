import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { CtaButton } from '../../../Components/buttons/CtaButton'
import { BottomSheetWrapper } from '../../../Components/sheets/BottomSheetWrapper'
import { FONT_STYLE, ORDER_TYPES } from '../../../config/brand'
import { Screens } from '../../../config/Screens'
import { UPDATE_CURRENT_PAYMENT_DATA } from '../../../core/AppActionTypes'
import { dispatchAction, useAppState } from '../../../core/AppContext'
import { NavigationService } from '../../../core/NavigationService'
import { Image } from '../../../platform/Image'
import { sameId } from '../../../records/readers'
import { Colors } from '../../../theme/Colors'
import { Helpers } from '../../../theme/Helpers'
import { Images } from '../../../theme/Images'

/** Tells the customer that the order is placed, and can open it. Nothing shows it yet. */
export const OrderPlacedSheet = memo(function OrderPlacedSheet({ showSheet }: { showSheet: boolean }) {
  const paidOrder = useAppState(state => state.currentPaymentData)
  const clearPaidOrder = () => dispatchAction({ type: UPDATE_CURRENT_PAYMENT_DATA, currentPaymentData: null })
  function openOrder() {
    if (!paidOrder) return
    clearPaidOrder()
    NavigationService.navigate(Screens.PastOrderDetailsScreen, {
      orderId: paidOrder.orderId,
      pastOrderDetails: paidOrder,
      isReadOnly: true,
    })
  }
  return (
    <BottomSheetWrapper isOverflowVisible showSheet={showSheet && paidOrder !== null} onClose={clearPaidOrder}>
      <View style={styles.sheet}>
        <Image source={Images.success_ic_large} style={styles.icon} />
        <AppText style={styles.title}>Your order is placed successfully</AppText>
        {sameId(paidOrder?.orderType, ORDER_TYPES.DELIVERY) && (
          <View style={styles.rider}>
            <Image source={Images.rider_ic} contentFit="contain" style={styles.riderIcon} />
            <AppText style={styles.riderText}>Your rider will be alloted soon!</AppText>
          </View>
        )}
        <View style={styles.footer}>
          <View style={[Helpers.elevatedCard, styles.raised]}>
            <CtaButton text="Order Details" onClick={openOrder} />
          </View>
        </View>
      </View>
    </BottomSheetWrapper>
  )
})

const styles = StyleSheet.create({
  sheet: {
    gap: 20,
    padding: 20,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: Colors.white,
  },
  footer: { height: 120, justifyContent: 'flex-end' },
  raised: { padding: 12, borderRadius: 14, backgroundColor: Colors.white },
  icon: { width: 100, height: 100, marginTop: -70, alignSelf: 'center' },
  title: { fontSize: 18, textAlign: 'center', fontFamily: FONT_STYLE.INTER_BOLD },
  rider: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderRadius: 10,
    backgroundColor: Colors.appColorFade,
  },
  riderIcon: { width: 40, height: 40 },
  riderText: { flex: 1, fontSize: 14.5, color: Colors.appColor },
})
