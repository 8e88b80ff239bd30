import { ScrollView, StyleSheet, View } from 'react-native'
import { AppText, Heading } from '../../Components/AppText'
import { CtaButton } from '../../Components/buttons/CtaButton'
import { OfferCard } from '../../Components/feed/OfferCard'
import { OffersCarousel } from '../../Components/feed/OffersCarousel'
import { ResultBottomSheet } from '../../Components/sheets/ResultBottomSheet'
import { TitledBottomSheet } from '../../Components/sheets/TitledBottomSheet'
import { Loader } from '../../Components/states/Loader'
import { LoadFailure } from '../../Components/states/LoadFailure'
import { Spinner } from '../../Components/states/Spinner'
import { TitledCard } from '../../Components/TitledCard'
import { OutletTitleRow } from '../../Components/toolbar/OutletTitleRow'
import { FONT_STYLE } from '../../config/brand'
import { enableLottieInPaymentScreen } from '../../config/flags'
import type { ScreenProps } from '../../core/routes'
import { AnimationView } from '../../platform/AnimationView'
import { Image } from '../../platform/Image'
import { CHECKING_TEXT, CHECKING_TITLE } from '../../services/payments/orderLock'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Images } from '../../theme/Images'
import { AddCardSheet } from './AddCardSheet'
import { AddUpiSheet } from './AddUpiSheet'
import { BankListSheet } from './BankListSheet'
import { BillDetailsModal } from './BillDetailsModal'
import { payWithTypedId } from './paymentChoices'
import { acceptFee, cancelFee, cash, startPayment } from './paymentEngine'
import { PaymentFailureView } from './PaymentFailureView'
import { CategoryBlock, SavedIdRow } from './PaymentOptionRows'
import { PaymentContext, totalOf, usePayment, usePaymentState } from './paymentState'
import { PaymentSummaryHeader } from './PaymentSummaryHeader'
import { usePriceWindow } from './usePriceWindow'
import { SecurelyPoweredBy } from './SecurelyPoweredBy'
import { FAILED, loadPaymentOptions, pressBack, returnToCart, usePaymentScreen } from './usePaymentScreen'

export function PaymentGatewayScreen({ route }: ScreenProps<'PaymentGatewayScreen'>) {
  const payment = usePaymentScreen(route.params)
  return (
    <PaymentContext value={payment}>
      <PaymentPage />
    </PaymentContext>
  )
}

function PaymentPage() {
  const status = usePaymentState(state => state.status)
  const isLoading = usePaymentState(state => state.isLoading)
  const loadError = usePaymentState(state => state.loadError)
  return (
    <View style={styles.screen}>
      <TopBar />
      {/* The header with its back button stays usable while the rest is loading. */}
      <View style={styles.fill}>
        {status === 'checking' && <CheckingView />}
        {(status === 'waiting' || status === 'failed') && <PaymentFailureView />}
        {!status && (loadError ? <LoadError text={loadError} /> : <OptionList />)}
        <Loader show={isLoading} />
      </View>
      <PaymentSheets />
    </View>
  )
}

function TopBar() {
  const payment = usePayment()
  const canPay = usePaymentState(({ status, loadError }) => !status && !loadError)
  const time = usePriceWindow(payment)
  return (
    <View style={[Helpers.elevatedCard, styles.header]}>
      <OutletTitleRow page="Payment" outlet={payment.outlet} onBack={() => pressBack(payment)}>
        {canPay && (
          <View style={styles.countdown}>
            <AppText style={styles.small}>Price Valid For</AppText>
            <AppText style={styles.time}>{time}</AppText>
          </View>
        )}
      </OutletTitleRow>
    </View>
  )
}

function OptionList() {
  const payment = usePayment()
  const options = usePaymentState(state => state.options)
  const categories = usePaymentState(state => state.categories)
  const savedIds = usePaymentState(state => state.savedIds)
  const isDone = usePaymentState(state => state.isDone)
  if (!options || isDone) return null
  return (
    <ScrollView contentContainerStyle={styles.list}>
      <View style={styles.title}>
        <Image source={Images.secure_payment_ic} contentFit="contain" style={styles.shield} />
        <AppText style={styles.titleText}>Secure Payment Options</AppText>
      </View>
      <PaymentSummaryHeader request={payment.request} options={options} />
      {Boolean(options.offers?.length) && (
        <View>
          <Heading style={styles.heading}>Offers</Heading>
          <View style={styles.carousel}>
            <OffersCarousel promosList={options.offers!} source="payment_gateway" />
          </View>
        </View>
      )}
      {Boolean(options.payment_notice) && (
        <View style={styles.notice}>
          <Image source={Images.ic_warning} contentFit="contain" style={styles.noticeIcon} />
          <AppText style={[styles.fill, styles.small]}>{options.payment_notice}</AppText>
        </View>
      )}
      {savedIds.length > 0 && (
        <TitledCard isList title="Saved Payment Options">
          {savedIds.map(id => (
            <SavedIdRow key={id.val} id={id} />
          ))}
        </TitledCard>
      )}
      {categories.map(category => (
        <CategoryBlock key={String(category.category)} category={category} />
      ))}
      {categories.length > 0 && <SecurelyPoweredBy logo={Images.tessara_logo_monochrome} />}
    </ScrollView>
  )
}

const CheckingView = () => (
  <View style={styles.centred}>
    {enableLottieInPaymentScreen ? (
      <AnimationView source={Images.failure_icon_animation} style={styles.animation} />
    ) : (
      <Image source={Images.ic_warning2} contentFit="contain" style={styles.animation} />
    )}
    <Heading style={styles.titleText}>{CHECKING_TITLE}</Heading>
    <AppText style={styles.small}>{CHECKING_TEXT}</AppText>
    <Spinner size={34} width={3} color={Colors.appColor} />
  </View>
)

function LoadError({ text }: { text: string }) {
  const payment = usePayment()
  return (
    <View style={styles.centred}>
      {text === FAILED ? (
        <View>
          <LoadFailure onRetry={() => loadPaymentOptions(payment)} />
        </View>
      ) : (
        <>
          <Image source={Images.nodata} contentFit="contain" style={styles.emptyImage} />
          <AppText style={styles.errorText}>{text}</AppText>
        </>
      )}
      <View style={styles.errorButton}>
        <CtaButton
          type={text === FAILED ? 'outline' : undefined}
          text="Go Back to Cart"
          onClick={() => returnToCart(payment)}
        />
      </View>
    </View>
  )
}

function PaymentSheets() {
  const payment = usePayment()
  const { sheet, upiApps, upiError, isCheckingUpi, options } = usePaymentState(state => state)
  if (!sheet) return null
  const close = () =>
    payment.state.sheet === sheet && payment.set({ sheet: undefined, upiError: '', isCheckingUpi: false })
  switch (sheet.kind) {
    case 'card':
      return (
        <AddCardSheet
          category={sheet.category}
          onClose={close}
          onAddCard={card =>
            startPayment(payment, {
              category: String(sheet.category.category),
              method: { kind: 'card', card },
              label: 'card',
              mode: 'card',
            })
          }
        />
      )
    case 'banks':
      return <BankListSheet payment={payment} category={sheet.category} onClose={close} />
    case 'upi':
      return (
        <AddUpiSheet
          apps={upiApps}
          isChecking={isCheckingUpi}
          error={upiError}
          onEdit={() => payment.set({ upiError: '' })}
          onSubmit={text => payWithTypedId(payment, text)}
          onClose={close}
        />
      )
    case 'cash':
      return (
        <TitledBottomSheet showSheet showBackPress title="Pay With Cash" onBottomSheetClose={close}>
          <View style={styles.cash}>
            <Image source={Images.cod_ic} contentFit="contain" style={styles.cashIcon} />
            <View style={styles.fill}>
              <AppText style={styles.name}>Cash</AppText>
              <AppText style={styles.small}>We recommend you to use online payments.</AppText>
            </View>
          </View>
          <CtaButton isV2Button text="Pay with Cash" onClick={() => startPayment(payment, cash)} />
        </TitledBottomSheet>
      )
    case 'offers':
      return (
        <TitledBottomSheet showSheet showBackPress title="Available Offers" onBottomSheetClose={close}>
          <ScrollView contentContainerStyle={styles.offers}>
            {sheet.offers.map((offer, index) => (
              // Offers without a code all have the same text instead, so it can't be the key.
              <OfferCard key={index} item={offer} source="payment_gateway" />
            ))}
          </ScrollView>
        </TitledBottomSheet>
      )
    case 'fee':
      return (
        <BillDetailsModal
          fee={sheet.fee}
          amount={totalOf(options, payment.request)}
          onProceed={() => acceptFee(payment)}
          // The sheet also calls `onClose` when the payment replaces it.
          onClose={() => payment.state.sheet === sheet && cancelFee(payment)}
        />
      )
    case 'refusal':
      return <ResultBottomSheet showSheet data={sheet.reply} onClose={close} />
  }
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.homeBg },
  fill: { flex: 1 },
  header: {
    paddingHorizontal: 15,
    paddingVertical: 12,
    borderBottomLeftRadius: 18,
    borderBottomRightRadius: 18,
    backgroundColor: Colors.white,
  },
  name: { fontSize: 15, fontFamily: FONT_STYLE.INTER_BOLD },
  small: { fontSize: 12.5, lineHeight: 18, color: Colors.grey2 },
  countdown: { alignItems: 'flex-end', marginLeft: 'auto' },
  time: { fontSize: 13, fontFamily: FONT_STYLE.INTER_SEMIBOLD, color: Colors.appColor, fontVariant: ['tabular-nums'] },
  list: { gap: 18, padding: 15, paddingBottom: 60 },
  title: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  shield: { width: 24, height: 24 },
  titleText: { flexShrink: 1, fontSize: 16, fontFamily: FONT_STYLE.INTER_BOLD },
  heading: { marginBottom: 8, marginLeft: 4, fontSize: 16, fontFamily: FONT_STYLE.INTER_BOLD },
  /** The carousel's pages are as wide as the window. */
  carousel: { marginHorizontal: -15 },
  notice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 12,
    borderWidth: 1,
    borderRadius: 14,
    borderColor: Colors.orange,
    backgroundColor: Colors.white,
  },
  noticeIcon: { width: 24, height: 24 },
  centred: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 14, padding: 30 },
  animation: { width: 150, height: 150 },
  emptyImage: { width: 200, height: 200 },
  errorText: { fontSize: 15, lineHeight: 21, textAlign: 'center' },
  errorButton: { width: 220 },
  cash: { flexDirection: 'row', alignItems: 'center', gap: 14, padding: 20 },
  cashIcon: { width: 48, height: 48 },
  offers: { gap: 10, padding: 15 },
})
