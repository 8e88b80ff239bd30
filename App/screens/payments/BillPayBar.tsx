import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { CtaButton } from '../../Components/buttons/CtaButton'
import { LastUpiPayBar } from '../../Components/LastUpiPayBar'
import { LockedBar } from '../../Components/LockedBar'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { TitledBottomSheet } from '../../Components/sheets/TitledBottomSheet'
import { FONT_STYLE } from '../../config/brand'
import { Image } from '../../platform/Image'
import type { LastPaymentMethod, PayBillOffer } from '../../records/payment'
import type { OrderLock } from '../../services/payments/orderLock'
import { inRupees, fixDecimalPoints } from '../../services/texts/commonUtils'
import { useDebounce } from '../../services/timing/useDebounce'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { billDiscount, reachesMinimum, payableOf, tipNote } from './billMaths'

type BillPayBarProps = {
  amount: string
  offer?: PayBillOffer
  tip: number
  lastMethod?: LastPaymentMethod
  isMethodKnown: boolean
  lock?: OrderLock
  onPay: (method?: LastPaymentMethod) => void
}

export function BillPayBar({ amount, offer, tip, lastMethod, isMethodKnown, lock, onPay }: BillPayBarProps) {
  const { debounce } = useDebounce()
  if (lock) return <LockedBar lock={lock} />
  if (!reachesMinimum(amount, offer)) return <CtaButton isV2Button type="disable" text="Pay Securely" />
  if (!isMethodKnown) return <CtaButton showShimmer />
  const total = payableOf(amount, offer, tip)
  const slashAmount = billDiscount(amount, offer, tip) > 0 ? fixDecimalPoints(amount) : undefined
  if (lastMethod)
    return (
      <LastUpiPayBar
        upiId={lastMethod.val}
        total={total}
        slashAmount={slashAmount}
        note={tipNote(tip)}
        onPay={() => onPay(lastMethod)}
        onChooseOther={() => onPay()}
      />
    )
  return (
    <CtaButton
      isProceedPaymentCta
      totalAmt={`${total} ${tipNote(tip)}`.trim()}
      slashAmount={slashAmount}
      onClick={() => debounce(() => onPay())}
    />
  )
}

type FarAwaySheetProps = {
  showSheet: boolean
  locality: string
  amount: string
  offer?: PayBillOffer
  tip: number
  distance: string
  onPay: () => void
  onClose: () => void
}

/** Asks customers who seem to be elsewhere: this pays a bill at a table and orders nothing. */
export function FarAwaySheet({ showSheet, locality, amount, offer, tip, distance, onPay, onClose }: FarAwaySheetProps) {
  const [isSure, setIsSure] = useState(false)
  useEffect(() => setIsSure(false), [showSheet])
  return (
    <TitledBottomSheet
      showSheet={showSheet}
      title="Are you sure you want to pay?"
      whiteHeader
      showBackPress
      onBottomSheetClose={onClose}
    >
      <View style={styles.content}>
        <View style={styles.row}>
          <AppText style={styles.text}>Paying at:</AppText>
          <Image source={Images.location_ic} contentFit="contain" style={styles.icon} />
          <AppText style={[styles.strong, styles.fill]}>{locality}</AppText>
        </View>
        <View style={styles.row}>
          <AppText style={styles.text}>Amount:</AppText>
          <AppText style={styles.strong}>{`${inRupees(payableOf(amount, offer, tip))} ${tipNote(tip)}`}</AppText>
        </View>
        <AppText style={styles.distance}>{distance}</AppText>
        <PressableOpacity role="checkbox" aria-checked={isSure} style={styles.row} onPress={() => setIsSure(!isSure)}>
          <Image source={isSure ? Images.checkbox_selected : Images.checkbox_unselected} style={styles.icon} />
          <AppText style={[styles.text, styles.fill]}>
            {'I understand that this payment method is exclusively for '}
            <AppText style={styles.bold}>walk-in customers</AppText>
            {' at the outlet.'}
          </AppText>
        </PressableOpacity>
      </View>
      <CtaButton
        isV2Button
        text="Pay Securely"
        type={isSure ? undefined : 'disable'}
        onClick={() => isSure && onPay()}
      />
    </TitledBottomSheet>
  )
}

const styles = StyleSheet.create({
  content: { gap: 16, padding: 18 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  fill: { flex: 1 },
  icon: { width: 22, height: 22 },
  text: { fontSize: 14.5, lineHeight: 21 },
  strong: { fontSize: 15, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
  bold: { fontFamily: FONT_STYLE.INTER_BOLD },
  distance: {
    padding: 10,
    borderRadius: 10,
    overflow: 'hidden',
    fontSize: 13.5,
    textAlign: 'center',
    color: Colors.error_red,
    backgroundColor: Colors.light_red3,
  },
})
