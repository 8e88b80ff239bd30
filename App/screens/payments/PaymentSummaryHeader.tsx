import { LinearGradient } from 'expo-linear-gradient'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { MarqueeText } from '../../Components/MarqueeText'
import { FONT_STYLE, ORDER_TYPES, rupeeSymbol } from '../../config/brand'
import { Image } from '../../platform/Image'
import type { PaymentOptionsResponse, PaymentRequest } from '../../records/payment'
import { wholeNumber } from '../../records/readers'
import { orderTypeFacts } from '../../services/outlets/orderTypes'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Images } from '../../theme/Images'
import { totalOf } from './paymentState'

type PaymentSummaryHeaderProps = { request: PaymentRequest; options: PaymentOptionsResponse }

export function PaymentSummaryHeader({ request, options }: PaymentSummaryHeaderProps) {
  const { orderType, deliveryAddress, slot, cartObj } = request
  const isDelivery = orderType === ORDER_TYPES.DELIVERY
  const minutes = wholeNumber(cartObj.onlineDeliveryTime)
  return (
    <LinearGradient colors={[Colors.appColorFadeXl, Colors.white]} style={styles.card}>
      {isDelivery && (
        <View style={[styles.row, styles.ruled]}>
          <View style={styles.texts}>
            <AppText style={styles.label}>Delivering to</AppText>
            {deliveryAddress && (
              <MarqueeText speed={50} style={styles.value}>
                {deliveryAddress}
              </MarqueeText>
            )}
          </View>
          {!slot && minutes > 0 && (
            <View style={styles.pill}>
              <Image source={Images.rider_ic} contentFit="contain" style={styles.rider} />
              <AppText style={styles.value}>{minutes > 60 ? `${minutes / 60} Hours` : `${minutes} Mins`}</AppText>
            </View>
          )}
        </View>
      )}
      {slot && (
        <View style={styles.ruled}>
          <AppText style={styles.label}>{orderTypeFacts(orderType)?.slot}</AppText>
          <MarqueeText speed={50} style={styles.value}>
            {slot}
          </MarqueeText>
        </View>
      )}
      <View style={styles.row}>
        <AppText style={[styles.label, styles.texts]}>
          {'To Pay  '}
          <AppText style={styles.amount}>{`${rupeeSymbol}${totalOf(options, request)}`}</AppText>
        </AppText>
        <AppText style={styles.label}>{`Order #${options.orderId ?? cartObj.orderId}`}</AppText>
      </View>
    </LinearGradient>
  )
}

const styles = StyleSheet.create({
  card: { gap: 12, padding: 15, borderRadius: 16 },
  row: { ...Helpers.textRow, gap: 10 },
  ruled: { paddingBottom: 12, borderBottomWidth: 1, borderBottomColor: Colors.separator_color },
  texts: Helpers.rowTexts,
  label: { fontSize: 13, color: Colors.grey2 },
  value: { fontSize: 14, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 10,
    paddingVertical: 5,
    borderRadius: 16,
    backgroundColor: Colors.white,
  },
  rider: { width: 22, height: 22 },
  amount: { fontSize: 22, fontFamily: FONT_STYLE.INTER_BOLD, color: Colors.black_text },
})
