import { type ReactNode, useEffect, useRef, useState } from 'react'
import { StyleSheet, type TextInput, View } from 'react-native'
import { AnnouncedText } from '../../Components/AnnouncedText'
import { AppText, Heading } from '../../Components/AppText'
import { DashedLine } from '../../Components/DashedLine'
import { HtmlText } from '../../Components/HtmlText'
import { Icon } from '../../Components/Icon'
import { useKeyboardShown } from '../../Components/inputs/useKeyboardShown'
import { PressableOpacity } from '../../Components/PressableOpacity'
import { TextWithIcons } from '../../Components/TextWithIcons'
import { FONT_STYLE, rupeeSymbol } from '../../config/brand'
import { AnimationView } from '../../platform/AnimationView'
import type { PayBillOffer } from '../../records/payment'
import { decimal, wholeNumber } from '../../records/readers'
import { inRupees, isAndroid15AndAbove, isValidVal } from '../../services/texts/commonUtils'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Images } from '../../theme/Images'
import { BillAmountInput } from './BillAmountInput'
import { BillLine } from './BillLine'
import { billDiscount, reachesMinimum, payableOf, withTip } from './billMaths'
import type { BillTip } from './useBillTip'
import { TipChoice } from './TipChoice'

type BillProps = { amount: string; offer?: PayBillOffer; tip: BillTip }
type BillFormProps = BillProps & { onType: (text: string) => void }

/** Lets the customer type the amount, then shows the bill with its discount. */
export function BillForm({ amount, offer, tip, onType }: BillFormProps) {
  const field = useRef<TextInput>(null)
  const [isTyping, setIsTyping] = useState(true)
  // A phone's back button closes the keyboard, but the field stays focused.
  const hasKeyboard = useKeyboardShown()
  const hadKeyboard = useRef(false)
  useEffect(() => {
    if (hasKeyboard) setIsTyping(Boolean(field.current?.isFocused()))
    else if (hadKeyboard.current) setIsTyping(false)
    hadKeyboard.current = hasKeyboard
  }, [hasKeyboard])
  // On these phones the keyboard covers the page without making it smaller, so both cards stay.
  const [keepsField] = useState(isAndroid15AndAbove)

  function editAmount() {
    if (keepsField) return field.current?.focus()
    tip.choose(undefined)
    setIsTyping(true)
  }

  const isPayable = reachesMinimum(amount, offer)
  const showsBill = isPayable && (!isTyping || keepsField)
  return (
    <View style={styles.form}>
      {(!showsBill || keepsField) && (
        <Card>
          <AppText style={styles.label}>ENTER THE ORIGINAL BILL AMOUNT</AppText>
          <BillAmountInput
            ref={field}
            accessibilityLabel="Bill amount"
            value={amount && `${rupeeSymbol}${amount}`}
            placeholder={`${rupeeSymbol}0`}
            keyboardType="decimal-pad"
            returnKeyType="done"
            onChangeText={onType}
            onFocus={() => setIsTyping(true)}
            onBlur={() => setIsTyping(false)}
          />
          {amount !== '' && decimal(amount) < wholeNumber(offer?.MOV) && (
            <AnnouncedText style={styles.tooLittle}>
              {`* Bill amount should be minimum ${rupeeSymbol}${offer?.MOV}`}
            </AnnouncedText>
          )}
        </Card>
      )}
      {showsBill && (
        <>
          <BillCard amount={amount} offer={offer} tip={tip} onEdit={editAmount} />
          <BillSummary amount={amount} offer={offer} tip={tip} />
        </>
      )}
      {isValidVal(offer?.tnc) && <Terms html={offer!.tnc!} />}
    </View>
  )
}

function BillCard({ amount, offer, tip, onEdit }: BillProps & { onEdit: () => void }) {
  const discount = billDiscount(amount, offer, tip.amount)
  return (
    <Card>
      <AnimationView source={Images.confettiforpay} style={[StyleSheet.absoluteFill, styles.confetti]} />
      <AppText style={styles.label}>ORIGINAL BILL AMOUNT</AppText>
      {decimal(offer?.discount_pct) > 0 && <AppText style={styles.struck}>{inRupees(amount)}</AppText>}
      <AppText maxFontSizeMultiplier={1.2} style={styles.payable}>
        {inRupees(payableOf(amount, offer, tip.amount))}
      </AppText>
      <PressableOpacity hitSlop={12} onPress={onEdit}>
        <AppText style={styles.edit}>Edit Amount</AppText>
      </PressableOpacity>
      {discount > 0 && (
        <TextWithIcons style={styles.saving}>{`🥳 Yay! You are saving ${inRupees(discount)}`}</TextWithIcons>
      )}
    </Card>
  )
}

const BillSummary = ({ amount, offer, tip }: BillProps) => (
  <View style={[Helpers.elevatedCard, styles.card, styles.summary]}>
    <Heading style={styles.label}>BILL SUMMARY</Heading>
    <BillLine label="Total Bill Amount" amount={inRupees(amount)} />
    {decimal(offer?.discount_pct) > 0 && (
      <>
        <DashedLine />
        <BillLine
          label="Discount"
          amount={`- ${inRupees(billDiscount(amount, offer, tip.amount))}`}
          textStyle={styles.green}
        />
        <DashedLine />
      </>
    )}
    {tip.isOffered && <TipChoice tip={tip} />}
    <BillLine
      label="To Pay"
      amount={inRupees(withTip(payableOf(amount, offer, tip.amount), tip.amount))}
      textStyle={styles.bold}
    />
  </View>
)

function Terms({ html }: { html: string }) {
  const [isExpanded, setIsExpanded] = useState(true)
  return (
    <View style={[Helpers.elevatedCard, styles.card, styles.summary]}>
      <PressableOpacity aria-expanded={isExpanded} style={styles.line} onPress={() => setIsExpanded(!isExpanded)}>
        <AppText style={[styles.text, styles.bold]}>{'Terms & Conditions'}</AppText>
        <Icon name={isExpanded ? 'chevron-up' : 'chevron-down'} size={16} />
      </PressableOpacity>
      {isExpanded && <HtmlText html={html} style={styles.terms} />}
    </View>
  )
}

const Card = ({ children }: { children: ReactNode }) => (
  <View style={[Helpers.elevatedCard, styles.card, styles.centred]}>{children}</View>
)

const styles = StyleSheet.create({
  form: { gap: 14, padding: 15 },
  card: { padding: 16, borderRadius: 16, backgroundColor: Colors.white },
  centred: { alignItems: 'center', gap: 10, paddingVertical: 22 },
  label: {
    fontSize: 13,
    letterSpacing: 0.4,
    fontFamily: FONT_STYLE.INTER_SEMIBOLD,
    textAlign: 'center',
    color: Colors.grey2,
  },
  tooLittle: { fontSize: 13.5, textAlign: 'center', color: Colors.error_red },
  confetti: { pointerEvents: 'none' },
  struck: { fontSize: 18, textDecorationLine: 'line-through', color: Colors.grey2 },
  payable: { fontSize: 44, fontFamily: FONT_STYLE.INTER_BOLD },
  edit: {
    fontSize: 14.5,
    fontFamily: FONT_STYLE.INTER_SEMIBOLD,
    textDecorationLine: 'underline',
    color: Colors.appColor,
  },
  saving: { fontSize: 15, textAlign: 'center', fontFamily: FONT_STYLE.INTER_SEMIBOLD, color: Colors.green_new },
  summary: { gap: 12 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  text: { flexShrink: 1, fontSize: 14.5 },
  green: { color: Colors.green_new },
  bold: { fontFamily: FONT_STYLE.INTER_BOLD },
  terms: { fontSize: 13 },
})
