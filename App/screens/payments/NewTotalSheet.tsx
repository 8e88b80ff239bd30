import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { ConfirmButtons } from '../../Components/sheets/ConfirmButtons'
import { TitledBottomSheet } from '../../Components/sheets/TitledBottomSheet'
import { FONT_STYLE, rupeeSymbol } from '../../config/brand'
import type { Loose } from '../../records/readers'
import { Colors } from '../../theme/Colors'
import { BillLine } from './BillLine'

type NewTotalSheetProps = { previousTotal: Loose; total: Loose; onPay: () => void; onClose: () => void }

export const NewTotalSheet = ({ previousTotal, total, onPay, onClose }: NewTotalSheetProps) => (
  <TitledBottomSheet showSheet showBackPress title="Your Total Has Changed" onBottomSheetClose={onClose}>
    <View style={styles.content}>
      <AppText style={styles.text}>Your order was changed in another tab or on another phone.</AppText>
      <BillLine label="Total before" amount={`${rupeeSymbol}${previousTotal}`} textStyle={styles.previous} />
      <BillLine label="New total" amount={`${rupeeSymbol}${total}`} textStyle={styles.total} />
      <ConfirmButtons text={`PAY ${rupeeSymbol}${total}`} onCancel={onClose} onProceed={onPay} />
    </View>
  </TitledBottomSheet>
)

const styles = StyleSheet.create({
  content: { gap: 12, padding: 20 },
  text: { fontSize: 14.5, lineHeight: 21 },
  previous: { color: Colors.grey2 },
  total: { fontSize: 17, fontFamily: FONT_STYLE.INTER_BOLD },
})
