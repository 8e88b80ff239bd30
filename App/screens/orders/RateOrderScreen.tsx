import { LinearGradient } from 'expo-linear-gradient'
import { ScrollView, StyleSheet, View } from 'react-native'
import { AppText, Heading } from '../../Components/AppText'
import { CtaButton } from '../../Components/buttons/CtaButton'
import { gradientColors, onBrandColor } from '../../Components/buttons/ctaLook'
import { AboveKeyboard } from '../../Components/inputs/AboveKeyboard'
import { BoxedField } from '../../Components/inputs/BoxedField'
import { ResultBottomSheet } from '../../Components/sheets/ResultBottomSheet'
import { StarRating } from '../../Components/StarRating'
import { ScreenStateOverlay } from '../../Components/states/ScreenStateOverlay'
import { TextWithIcons } from '../../Components/TextWithIcons'
import { OutletTitleRow } from '../../Components/toolbar/OutletTitleRow'
import { BusinessData, FONT_STYLE, ORDER_TYPES, type OrderType } from '../../config/brand'
import { Config } from '../../config/serviceUrls'
import { useAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { Image } from '../../platform/Image'
import { isOutletBill, type OrderToRate } from '../../records/order'
import { orderNumber } from '../../services/orders/orderNumber'
import { getByOrderType, orderTypeName } from '../../services/outlets/orderTypes'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { ratingTexts, ratingRows } from './orderRating'
import { useOrderRating } from './useOrderRating'

/** Lets the customer rate an order, and shows an earlier rating. */
export function RateOrderScreen(props: ScreenProps<'RateOrderScreen'>) {
  const { pastOrderDetails: order } = props.route.params
  const rating = useOrderRating(props)
  const { isReadOnly, review } = rating
  const outlet = useAppState(state => state.currentStoreData)
  const { pastStoreLocality: locality, pastStoreCity: city } = order
  const { DISPLAY_NAME: name } = BusinessData
  // An order has the locality and city of its outlet, but not its name: show the brand's.
  const pastOutlet = order.pastStoreDataRequired && locality && city ? { name, locality, city } : undefined
  return (
    <View style={styles.screen}>
      <View style={[Helpers.elevatedCard, styles.header]}>
        <OutletTitleRow page="Rate Order" outlet={pastOutlet ?? outlet} onBack={NavigationService.goBack} />
      </View>
      <AboveKeyboard style={styles.fill}>
        <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
          <ThankYouBanner order={order} logo={outlet ? outlet.logo : undefined} />
          <View style={styles.card}>
            {ratingRows(order.orderType).map(({ field, heading }, index) => (
              <View key={field} style={[styles.question, index > 0 && styles.ruled]}>
                <AppText style={styles.heading}>{heading}</AppText>
                <View style={styles.row}>
                  <StarRating
                    size={34}
                    label={heading}
                    rating={rating.ratings[field]}
                    onRate={isReadOnly ? undefined : stars => rating.rate(field, stars)}
                  />
                  <TextWithIcons style={styles.ratingText}>{ratingTexts[rating.ratings[field]]!}</TextWithIcons>
                </View>
              </View>
            ))}
          </View>
          {!(isReadOnly && !review) && (
            <View style={[styles.card, styles.review]}>
              <BoxedField
                multiline
                label="Share your feedback"
                placeholder={`Write a review for ${BusinessData.DISPLAY_NAME}...`}
                editable={!isReadOnly}
                value={review}
                onChangeText={rating.setReview}
              />
            </View>
          )}
        </ScrollView>
        {!isReadOnly && (
          <View style={styles.footer}>
            <CtaButton text="Submit Review" onClick={rating.submit} />
          </View>
        )}
      </AboveKeyboard>
      <ScreenStateOverlay showLoader={rating.isBusy} />
      <ResultBottomSheet showSheet={rating.showsResult} data={rating.result} onClose={rating.closeResult} />
    </View>
  )
}

const farewells: Record<OrderType, string> = {
  [ORDER_TYPES.DELIVERY]: 'Order delivered just as you wished.',
  [ORDER_TYPES.SELP_PICKUP]: 'Order Made With Love, Hope You Loved it. ',
  [ORDER_TYPES.DINEIN]: 'Order Served at your Table. Hope you Loved it. ',
  [ORDER_TYPES.IN_CAR]: 'Hope You Liked you Order. Drive Safe !',
}

function ThankYouBanner({ order, logo }: { order: OrderToRate; logo?: string }) {
  const farewell = getByOrderType(farewells, order.orderType)
  return (
    <LinearGradient colors={gradientColors} style={styles.banner}>
      {logo && <Image source={Config.BASE_IMAGE_URL + Config.LOGO_IMAGE_URL + logo} style={styles.logo} />}
      <Heading style={styles.thanks}>
        {isOutletBill(order) ? 'Thanks for Dining with Us!' : 'Thanks For Ordering!'}
      </Heading>
      {farewell && <AppText style={styles.light}>{farewell}</AppText>}
      <View style={styles.facts}>
        <Fact name="Order ID" value={orderNumber(order.orderId)} />
        <Fact name="Order Type" value={orderTypeName(order.orderType)} />
      </View>
    </LinearGradient>
  )
}

const Fact = ({ name, value }: { name: string; value: string }) =>
  value ? (
    <View style={styles.fact}>
      <AppText style={styles.light}>{name}</AppText>
      <AppText style={styles.value}>{value}</AppText>
    </View>
  ) : null

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.homeBg },
  fill: { flex: 1 },
  header: { padding: 15, zIndex: 1, backgroundColor: Colors.white },
  page: { gap: 16, padding: 15 },
  banner: { alignItems: 'center', gap: 6, padding: 20, borderRadius: 16 },
  logo: { width: 72, height: 72, marginBottom: 6, borderRadius: 36 },
  thanks: { fontSize: 20, textAlign: 'center', fontFamily: FONT_STYLE.INTER_BOLD, color: onBrandColor },
  light: { fontSize: 13.5, textAlign: 'center', color: onBrandColor },
  facts: { flexDirection: 'row', alignSelf: 'stretch', marginTop: 12 },
  fact: { flex: 1, alignItems: 'center', gap: 3 },
  value: { fontSize: 16, fontFamily: FONT_STYLE.INTER_BOLD, color: onBrandColor },
  card: { paddingHorizontal: 16, paddingVertical: 4, borderRadius: 16, backgroundColor: Colors.white },
  review: { paddingVertical: 16 },
  question: { gap: 10, paddingVertical: 14 },
  ruled: { borderTopWidth: 1, borderTopColor: Colors.separator_color },
  heading: { fontSize: 15, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  ratingText: { flex: 1, fontSize: 13.5, color: Colors.grey2 },
  footer: { padding: 15, backgroundColor: Colors.white },
})
