import { type ReactNode, useEffect, useState } from 'react'
import { Animated, ScrollView, StyleSheet, View } from 'react-native'
import { AppText, Heading } from '../../Components/AppText'
import { CtaButton } from '../../Components/buttons/CtaButton'
import { DashedLine } from '../../Components/DashedLine'
import { HtmlText } from '../../Components/HtmlText'
import { ListHeader } from '../../Components/ListHeader'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { Toolbar } from '../../Components/toolbar/Toolbar'
import { BusinessData, FONT_STYLE } from '../../config/brand'
import { Screens } from '../../config/Screens'
import { useAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { AnimationView } from '../../platform/AnimationView'
import { Image } from '../../platform/Image'
import { animationDuration } from '../../platform/animationDuration'
import { callNumber, openOutletDirections } from '../../platform/outsideLinks'
import type { ReservationSummary } from '../../records/dineIn'
import { isOn, type Loose, sameId } from '../../records/readers'
import { guestsText, showsPaymentStrip, RESERVATION, withoutLeadingZero } from '../../services/outlets/reservationRules'
import { requireSignIn } from '../../services/session/requireSignIn'
import { isValidVal, joinTexts } from '../../services/texts/commonUtils'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Images } from '../../theme/Images'
import { HowItWorksSheet } from './HowItWorksSheet'
import { ReservationFact } from './ReservationConfirmSheet'

/** Shows a reservation with its status, the next steps and the outlet. */
export function ReservationConfirmationScreen({ route }: ScreenProps<'ReservationConfirmationScreen'>) {
  const { reservationData: booked, source, isPaymentAvailable, getPaymentMessage, isDetailScreen } = route.params ?? {}
  const { debounce } = useDebounce()
  const user = useAppState(state => state.userData)
  const [showsSteps, setShowsSteps] = useState(false)
  const message = getPaymentMessage?.()
  const payBill = () =>
    void requireSignIn(() => NavigationService.navigate(Screens.TessaraPayScreen, { reservationData: booked }))
  return (
    <View style={styles.screen}>
      <View style={styles.toolbar}>
        <Toolbar
          type="normal"
          toolbarTitle={isDetailScreen ? 'Reservation Details' : undefined}
          onBackPress={NavigationService.goBack}
        />
      </View>
      <ScrollView contentContainerStyle={styles.content}>
        {!isDetailScreen && (
          <View style={styles.header}>
            <Status
              status={booked?.status}
              isNew={source === 'make_reservation'}
              showSteps={() => setShowsSteps(true)}
            />
          </View>
        )}
        {booked && (
          <Section title="Reservation Summary">
            <View style={styles.facts}>
              <ReservationFact
                icon={Images.reservation_time}
                text={`${booked.date} at ${withoutLeadingZero(booked.time)}`}
              />
              <ReservationFact icon={Images.guest_count} text={guestsText(booked.guests)} />
            </View>
            {showsPaymentStrip(booked, RESERVATION.CONFIRMED, RESERVATION.SERVED) && (
              <View style={styles.strip}>
                {Boolean(message) && <AppText style={styles.stripText}>{message}</AppText>}
              </View>
            )}
          </Section>
        )}
        {user && (
          <Section title="Your Details">
            <AppText style={[styles.facts, styles.strong]}>{joinTexts(user.name, user.phone)}</AppText>
          </Section>
        )}
        {booked && <OutletSection booked={booked} />}
        {isValidVal(booked?.tnc) && (
          <Section title="Terms & Conditions">
            <View style={styles.facts}>
              <HtmlText html={booked!.tnc!} style={styles.terms} />
            </View>
          </Section>
        )}
      </ScrollView>
      {isPaymentAvailable && <CtaButton isV2Button text="Pay Bill" onClick={() => debounce(payBill)} />}
      <HowItWorksSheet
        showSheet={showsSteps}
        takesBills={isOn(booked?.tessara_pay)}
        onClose={() => setShowsSteps(false)}
      />
    </View>
  )
}

const submitted = { heading: 'Reservation Request Submitted', isUnsuccessful: false, hasSteps: true }
const states = new Map<string, typeof submitted>([
  [RESERVATION.CONFIRMED, { ...submitted, heading: 'Reservation Confirmed' }],
  [RESERVATION.SERVED, { heading: 'Reservation Served', isUnsuccessful: false, hasSteps: false }],
  [RESERVATION.REJECTED, { heading: 'Reservation Request Rejected', isUnsuccessful: true, hasSteps: false }],
  [RESERVATION.NO_SHOW, { heading: 'Missed Reservation', isUnsuccessful: true, hasSteps: false }],
])

function Status({ status, isNew, showSteps }: { status: Loose; isNew: boolean; showSteps: () => void }) {
  const { heading, isUnsuccessful, hasSteps } = states.get(String(status)) ?? { ...submitted, hasSteps: status != null }
  return (
    <>
      {!isUnsuccessful && isNew ? (
        <ConfirmedAnimation />
      ) : (
        <Image
          source={isUnsuccessful ? Images.reservation_rejected : Images.reservation_confirmed}
          contentFit="contain"
          style={styles.image}
        />
      )}
      <Heading style={styles.heading}>{heading}</Heading>
      {sameId(status, RESERVATION.PENDING) && (
        <>
          <AppText style={styles.waiting}>Waiting for confirmation from the outlet</AppText>
          <DashedLine dash={2} gap={4} />
        </>
      )}
      {hasSteps && (
        <PressableOpacity hitSlop={10} onPress={showSteps}>
          <AppText style={styles.link}>Next Steps?</AppText>
        </PressableOpacity>
      )}
    </>
  )
}

const LARGE = 200
const SMALL = 100

/** Shrinks after a second to make room for the text below. */
function ConfirmedAnimation() {
  const [size] = useState(() => new Animated.Value(LARGE))
  useEffect(() => {
    // The native driver can't animate sizes.
    const duration = animationDuration(1000)
    const shrinking = Animated.timing(size, { toValue: SMALL, delay: 1000, duration, useNativeDriver: false })
    shrinking.start()
    return () => shrinking.stop()
  }, [size])
  return (
    <Animated.View style={{ width: size, height: size }}>
      <AnimationView source={Images.reservation_confirmed_lottie} loop style={Helpers.fullSize} />
    </Animated.View>
  )
}

function OutletSection({ booked }: { booked: ReservationSummary }) {
  const { debounce } = useDebounce()
  const { locality, city, latitude, longitude, contactNumber } = booked
  const openDirections = () => openOutletDirections({ latitude, longitude, name: BusinessData.DISPLAY_NAME })
  return (
    <Section title="Outlet Details">
      <View style={[styles.facts, styles.row]}>
        <AppText style={[styles.strong, styles.fill]}>{joinTexts(locality, city)}</AppText>
        {isValidVal(contactNumber) && (
          <RoundButton
            label="Call the outlet"
            icon={Images.phone_ic_black}
            onPress={() => debounce(() => callNumber(contactNumber))}
          />
        )}
        {isValidVal(latitude) && isValidVal(longitude) && (
          <RoundButton
            label="Directions to the outlet"
            icon={Images.direction_arrow_black}
            onPress={() => debounce(openDirections)}
          />
        )}
      </View>
    </Section>
  )
}

const RoundButton = ({ label, icon, onPress }: { label: string; icon: number; onPress: () => void }) => (
  <PressableOpacity accessibilityLabel={label} onPress={onPress} style={styles.round}>
    <Image source={icon} contentFit="contain" style={styles.icon} />
  </PressableOpacity>
)

const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <>
    <ListHeader title={title} />
    <View style={[Helpers.elevatedCard, styles.card]}>{children}</View>
  </>
)

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.homeBg },
  toolbar: { backgroundColor: Colors.white },
  content: { paddingBottom: 30 },
  header: {
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 20,
    paddingBottom: 20,
    borderBottomLeftRadius: 20,
    borderBottomRightRadius: 20,
    backgroundColor: Colors.white,
  },
  image: { width: 100, height: 100 },
  heading: { fontSize: 19, textAlign: 'center', fontFamily: FONT_STYLE.INTER_BOLD },
  waiting: { fontSize: 14.5, textAlign: 'center', color: Colors.orange },
  link: {
    fontSize: 14.5,
    fontFamily: FONT_STYLE.INTER_SEMIBOLD,
    textDecorationLine: 'underline',
    color: Colors.appColor,
  },
  card: { marginHorizontal: 15, borderRadius: 16, backgroundColor: Colors.white },
  facts: { gap: 14, padding: 16 },
  strip: {
    alignItems: 'center',
    padding: 8,
    borderBottomLeftRadius: 16,
    borderBottomRightRadius: 16,
    backgroundColor: Colors.reservationBg,
  },
  stripText: { fontSize: 13, fontFamily: FONT_STYLE.INTER_MEDIUM, textAlign: 'center', color: Colors.orange },
  strong: { fontSize: 15, fontFamily: FONT_STYLE.INTER_MEDIUM },
  terms: { fontSize: 13 },
  row: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1 },
  round: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 20,
    borderColor: Colors.separator_color,
  },
  icon: { width: 20, height: 20 },
})
