import { type ReactNode, useState } from 'react'
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native'
import { AppText, Heading } from '../../Components/AppText'
import { CtaButton } from '../../Components/buttons/CtaButton'
import { OffersCarousel } from '../../Components/feed/OffersCarousel'
import { AboveKeyboard } from '../../Components/inputs/AboveKeyboard'
import { LocationLoadingOverlay } from '../../Components/outlets/LocationLoadingOverlay'
import { Loader } from '../../Components/states/Loader'
import { LoadFailure } from '../../Components/states/LoadFailure'
import { OutletTitleRow } from '../../Components/toolbar/OutletTitleRow'
import { FONT_STYLE } from '../../config/brand'
import { Screens } from '../../config/Screens'
import { UPDATE_GO_TO_ORDER } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { Image } from '../../platform/Image'
import { isBrowser } from '../../platform/phoneOs'
import type { PayBillOffer } from '../../records/payment'
import { decimal } from '../../records/readers'
import { suppressLocationPrompt } from '../../services/outlets/suppressLocationPrompt'
import { joinTexts } from '../../services/texts/commonUtils'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Images } from '../../theme/Images'
import { BillForm } from './BillForm'
import { reachesMinimum } from './billMaths'
import { BillPayBar, FarAwaySheet } from './BillPayBar'
import { useBillPayment } from './useBillPayment'

const goBack = () => NavigationService.goBack()

/**
 * Hides the keyboard when the customer scrolls. A browser also scrolls by itself, to keep the field above the keyboard.
 */
const dismissKeyboard = isBrowser
  ? { onTouchMove: () => Keyboard.dismiss() }
  : ({ keyboardDismissMode: 'on-drag' } as const)

/** Pays the bill of a table with the outlet's offer. */
export function TessaraPayScreen({ route }: ScreenProps<'TessaraPayScreen'>) {
  const { cantGoBack, reservationData } = route.params ?? {}
  const bill = useBillPayment(reservationData)
  const { outlet, locationState, offers, offer, amount, tip, distance } = bill
  if (locationState === 'searching') return <LocationLoadingOverlay show permissionGranted gpsEnabled isPaymentScreen />

  const hasOffers = Array.isArray(offers) && offers.length > 0
  const isReady = locationState === 'known'
  return (
    <View style={styles.screen}>
      <View style={[Helpers.elevatedCard, styles.header]}>
        <OutletTitleRow page="Pay Bill" outlet={outlet} onBack={goBack} />
      </View>
      <AboveKeyboard style={styles.fill}>
        {isReady ? (
          <ScrollView keyboardShouldPersistTaps="handled" {...dismissKeyboard} style={styles.fill}>
            {distance && <DistanceBanner text={distance.text} />}
            {hasOffers && <Offers offers={offer && reachesMinimum(amount, offer) ? [offer] : offers} />}
            {hasOffers && <BillForm amount={amount} offer={offer} tip={tip} onType={bill.type} />}
            {offers === 'failed' && <LoadFailure onRetry={bill.retryOffers} />}
            {offers && !hasOffers && offers !== 'failed' && <NoOffers cantGoBack={cantGoBack} />}
          </ScrollView>
        ) : (
          <PageMessage
            image={Images.location_not_found}
            texts={['Please enable device location to proceed with payment.']}
          >
            <CtaButton text="Enable Location" onClick={bill.enableLocation} />
          </PageMessage>
        )}
        {isReady && hasOffers && (
          <View>
            <BillPayBar
              amount={amount}
              offer={offer}
              tip={tip.amount}
              lastMethod={bill.lastMethod}
              isMethodKnown={bill.isMethodKnown}
              lock={bill.lock}
              onPay={bill.pay}
            />
          </View>
        )}
      </AboveKeyboard>
      <Loader show={bill.isBusy || (isReady && !offers)} />
      <FarAwaySheet
        showSheet={bill.isConfirming}
        locality={joinTexts(outlet.locality, outlet.city)}
        amount={amount}
        offer={offer}
        tip={tip.amount}
        distance={distance?.text ?? ''}
        onPay={bill.createBill}
        onClose={bill.stopConfirming}
      />
    </View>
  )
}

const DistanceBanner = ({ text }: { text: string }) => (
  <View style={styles.banner}>
    <Image source={Images.error_message_background} contentFit="cover" style={StyleSheet.absoluteFill} />
    <Image source={Images.distance_error} contentFit="contain" style={styles.bannerIcon} />
    <AppText style={[styles.fill, styles.bannerText]}>{text}</AppText>
  </View>
)

/** Shows all offers, or only the one that the bill gets. */
function Offers({ offers }: { offers: PayBillOffer[] }) {
  const discounts = offers.filter(({ discount_pct }) => decimal(discount_pct) > 0)
  // A single card has no dots below it. The height stays, so that nothing moves while the customer types.
  const [minHeight, setMinHeight] = useState(0)
  if (!discounts.length) return null
  const names = discounts.map(({ id }) => id).join()
  return (
    <View style={{ minHeight }} onLayout={({ nativeEvent }) => setMinHeight(nativeEvent.layout.height)}>
      <OffersCarousel key={names} promosList={discounts} screenName={Screens.TessaraPayScreen} />
    </View>
  )
}

const NoOffers = ({ cantGoBack }: { cantGoBack?: boolean }) => (
  <PageMessage
    image={Images.no_rewards_ic}
    title="No Offers? No Problem!"
    texts={[
      "We might be out of offers, but the menu is packed with flavors that'll make your day.",
      'Go ahead and take a look!',
    ]}
  >
    <CtaButton text="Browse Menu" onClick={() => browseMenu(cantGoBack)} />
  </PageMessage>
)

function browseMenu(cantGoBack?: boolean) {
  dispatchAction({ type: UPDATE_GO_TO_ORDER, goToOrder: true })
  suppressLocationPrompt()
  if (cantGoBack) NavigationService.navigateAndReset(Screens.HomeScreen, { orderactive: 'Order' })
  else goBack()
}

type PageMessageProps = { image: number; title?: string; texts: string[]; children: ReactNode }

const PageMessage = ({ image, title, texts, children }: PageMessageProps) => (
  <View style={styles.message}>
    <Image source={image} contentFit="contain" style={styles.image} />
    {title && <Heading style={styles.title}>{title}</Heading>}
    {texts.map(text => (
      <AppText key={text} style={styles.text}>
        {text}
      </AppText>
    ))}
    <View style={styles.button}>{children}</View>
  </View>
)

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.homeBg },
  fill: { flex: 1 },
  header: { ...Helpers.pageHeader, paddingHorizontal: 15, paddingVertical: 14 },
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginTop: 14,
    marginHorizontal: 15,
    padding: 12,
    borderRadius: 12,
    overflow: 'hidden',
  },
  bannerIcon: { width: 24, height: 24 },
  bannerText: { fontSize: 13.5, fontFamily: FONT_STYLE.INTER_MEDIUM },
  message: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 30 },
  image: { width: 200, height: 160 },
  title: { fontSize: 19, fontFamily: FONT_STYLE.INTER_BOLD },
  text: { fontSize: 15, lineHeight: 22, textAlign: 'center', color: Colors.grey2 },
  button: { alignSelf: 'stretch', marginTop: 14 },
})
