import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { CtaButton } from '../../Components/buttons/CtaButton'
import { TitledBottomSheet } from '../../Components/sheets/TitledBottomSheet'
import { FONT_STYLE } from '../../config/brand'
import { Image } from '../../platform/Image'
import { Images } from '../../theme/Images'

type ReservationConfirmSheetProps = {
  showSheet: boolean
  when: string
  guests: string
  place: string
  onConfirm: () => void
  onClose: () => void
}

/** Asks for confirmation before a reservation is sent. */
export function ReservationConfirmSheet(props: ReservationConfirmSheetProps) {
  const { height } = useWindowDimensions()
  return (
    <TitledBottomSheet
      showSheet={props.showSheet}
      title="Are you sure you want to make this reservation?"
      whiteHeader
      showBackPress
      onBottomSheetClose={props.onClose}
    >
      <ScrollView style={{ maxHeight: height / 2 + 100 }} contentContainerStyle={styles.facts}>
        <ReservationFact icon={Images.reservation_time} text={props.when} />
        <ReservationFact icon={Images.guest_count} text={props.guests} />
        <ReservationFact icon={Images.location_ic} text={props.place} />
      </ScrollView>
      <CtaButton isV2Button text="Confirm Reservation" onClick={props.onConfirm} />
    </TitledBottomSheet>
  )
}

export const ReservationFact = ({ icon, text }: { icon: number; text: string }) => (
  <View style={styles.fact}>
    <Image source={icon} contentFit="contain" style={styles.icon} />
    <AppText style={styles.text}>{text}</AppText>
  </View>
)

const styles = StyleSheet.create({
  facts: { gap: 16, padding: 18 },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: { width: 24, height: 24 },
  text: { flex: 1, fontSize: 15, fontFamily: FONT_STYLE.INTER_MEDIUM },
})
