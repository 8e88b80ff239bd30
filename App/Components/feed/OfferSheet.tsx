/*
 * Shows one offer in a bottom sheet, in two variants chosen by the source. A payment offer gets
 * its lead texts and, if valid, its how_to_avail rendered as HTML; other offers get the code with
 * a copy button, the title and the plain description. A payment offer without valid how_to_avail
 * falls back to the description. The caller owns the open state: the sheet only calls onClose.
 */
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { lightAppColor } from '../../config/flags'
import { copyText } from '../../platform/clipboard'
import { showToast } from '../../platform/toasts'
import { isValidVal } from '../../services/texts/commonUtils'
import { Colors } from '../../theme/Colors'
import { AppText } from '../AppText'
import { HtmlText } from '../HtmlText'
import { PressableOpacity } from '../PressableOpacity'
import { BottomSheetWrapper } from '../sheets/BottomSheetWrapper'
import { type Offer, paymentOfferTexts } from './offerTexts'

type OfferSheetProps = { offer: Offer; source?: string; showSheet: boolean; onClose: () => void }

/** Shows an offer's terms, and its code with a button that copies it. Payment offers need no code. */
export function OfferSheet({ offer, source, showSheet, onClose }: OfferSheetProps) {
  // Limits the panel to three quarters of the window, for example 600 of 800; longer terms scroll
  // inside it.
  const { height } = useWindowDimensions()
  const isPaymentOffer = source === 'payment_gateway'
  // The default applies only to an undefined code; a null would pass through as it is.
  const { code = '', title, how_to_avail, description } = offer
  // For other offers the empty array leaves both texts undefined, which makes the title appear in
  // place of the lead. A payment offer whose lead is empty shows its title too.
  const [lead, more] = isPaymentOffer ? paymentOfferTexts(offer) : []

  async function copy() {
    // Closes before the copying is awaited, so the sheet goes away at once and also if the copying
    // fails.
    onClose()
    // The message appears only after copyText has resolved to a truthy result, so it never
    // announces a copy that didn't succeed.
    if (await copyText(code)) showToast(`${code} Copied to clipboard`)
  }
  return (
    <BottomSheetWrapper showSheet={showSheet} onClose={onClose} closeOnPressMask isItemWidget={isPaymentOffer}>
      <ScrollView style={[styles.panel, { maxHeight: height * 0.75 }]} contentContainerStyle={styles.content}>
        <View style={[styles.top, isPaymentOffer && styles.paymentTop]}>
          {!isPaymentOffer && (
            <View style={styles.codeRow}>
              <AppText style={styles.code}>{code}</AppText>
              <PressableOpacity accessibilityLabel={`COPY ${code}`} hitSlop={12} onPress={copy}>
                <AppText style={styles.copy}>COPY</AppText>
              </PressableOpacity>
            </View>
          )}
          {lead ? <AppText style={styles.lead}>{lead}</AppText> : <AppText style={styles.title}>{title}</AppText>}
          {more && <AppText style={styles.more}>{more}</AppText>}
        </View>
        {isPaymentOffer && how_to_avail && isValidVal(how_to_avail) ? (
          <HtmlText html={how_to_avail} style={styles.terms} />
        ) : (
          <AppText style={styles.description}>{description}</AppText>
        )}
      </ScrollView>
    </BottomSheetWrapper>
  )
}

const styles = StyleSheet.create({
  panel: {
    paddingHorizontal: 15,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: Colors.white,
  },
  content: { paddingBottom: 80 },
  top: {
    gap: 10,
    marginBottom: 10,
    paddingTop: 20,
    paddingBottom: 15,
    borderBottomWidth: 1,
    borderBottomColor: Colors.separator_color,
  },
  paymentTop: { gap: 4, paddingTop: 10 },
  codeRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  code: {
    flexShrink: 1,
    paddingHorizontal: 12,
    paddingVertical: 7,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: Colors.appColor,
    backgroundColor: Colors.appColorFadeXl,
    fontFamily: FONT_STYLE.INTER_SEMIBOLD,
    fontSize: 16,
  },
  copy: {
    fontFamily: FONT_STYLE.INTER_SEMIBOLD,
    fontSize: 15,
    textDecorationLine: 'underline',
    color: lightAppColor ? Colors.blackFade : Colors.appColor,
  },
  lead: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 16 },
  more: { fontSize: 14 },
  title: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 18 },
  terms: { fontSize: 12, color: Colors.grey2 },
  description: { fontSize: 16, lineHeight: 23, color: '#707070' },
})
