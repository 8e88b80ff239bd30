import { StyleSheet, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { copyText } from '../../platform/clipboard'
import { showToast } from '../../platform/toasts'
import { isValidVal } from '../../services/texts/commonUtils'
import { Colors } from '../../theme/Colors'
import { AppText, Heading } from '../AppText'
import { PressableOpacity } from '../PressableOpacity'
import { BottomSheetWrapper } from '../sheets/BottomSheetWrapper'
import { GradientButton } from './GradientButton'

type BannerPromoSheetProps = {
  showSheet: boolean
  onClose: () => void
  title?: string | null
  desc?: string | null
  promo?: string | null
}

/** Shows the promo code of a banner, with a button that copies it. */
export function BannerPromoSheet({ showSheet, onClose, title, desc, promo }: BannerPromoSheetProps) {
  async function copy(code: string) {
    const isCopied = await copyText(code)
    if (isCopied) showToast(`${code} Copied!`)
    onClose()
  }
  return (
    <BottomSheetWrapper showSheet={showSheet} onClose={onClose} closeOnPressMask isItemWidget>
      <View style={styles.panel}>
        {isValidVal(title) && <Heading style={styles.title}>{title}</Heading>}
        {isValidVal(desc) && <AppText style={styles.text}>{desc}</AppText>}
        {promo && isValidVal(promo) && (
          <View style={styles.row}>
            <AppText numberOfLines={2} style={styles.code}>
              Use code <AppText style={styles.bold}>{promo}</AppText>
            </AppText>
            <GradientButton text="Copy Code" onPress={() => void copy(promo)} />
          </View>
        )}
        <PressableOpacity onPress={onClose} style={styles.done}>
          <AppText style={styles.doneText}>Okay, I got it!</AppText>
        </PressableOpacity>
      </View>
    </BottomSheetWrapper>
  )
}

const styles = StyleSheet.create({
  panel: {
    gap: 12,
    paddingHorizontal: 20,
    paddingTop: 24,
    paddingBottom: 12,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: Colors.white,
  },
  title: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 20 },
  text: { fontSize: 15, lineHeight: 22, color: Colors.grey2 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 6 },
  code: {
    flex: 1,
    paddingHorizontal: 14,
    paddingVertical: 9,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 10,
    borderColor: Colors.appColor,
    backgroundColor: Colors.appColorFadeXl,
    fontSize: 14,
  },
  bold: { fontFamily: FONT_STYLE.INTER_BOLD },
  done: { alignSelf: 'center', padding: 12 },
  doneText: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 15, color: Colors.appColor },
})
