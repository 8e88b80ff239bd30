import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText, Heading } from '../../../Components/AppText'
import { DashedLine } from '../../../Components/DashedLine'
import { Icon } from '../../../Components/Icon'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { TaxBreakup } from '../../../Components/TaxBreakup'
import { YouSaved } from '../../../Components/YouSaved'
import { FONT_STYLE, rupeeSymbol } from '../../../config/brand'
import { useAppState } from '../../../core/AppContext'
import { isAmount } from '../../../records/readers'
import { billFacts, type BillRow } from '../../../services/orders/billFacts'
import { useDebounce } from '../../../services/timing/useDebounce'
import { Colors } from '../../../theme/Colors'
import { orderOf, useDeferredCartState } from '../cartState'
import { cartStyles } from '../cartStyles'
import { billLines, cashbackOf } from './billLines'

export function CartBillCard() {
  const order = useDeferredCartState(orderOf)
  const orderType = useDeferredCartState(state => state.orderType)
  const walletName = useAppState(state => state.walletData?.walletName)
  const [showsTaxes, setShowsTaxes] = useState(false)
  const { debounce } = useDebounce()
  const cashback = cashbackOf(order, walletName)
  const { saved } = billFacts(order, orderType)
  return (
    <View>
      <Heading style={cartStyles.sectionTitle}>Bill Details</Heading>
      <View style={styles.card}>
        <View style={styles.lines}>
          {billLines(order, orderType, walletName).map(line =>
            line.hasTaxes ? (
              <PressableOpacity key={line.label} hitSlop={6} onPress={() => debounce(() => setShowsTaxes(true))}>
                <Line {...line} />
              </PressableOpacity>
            ) : (
              <Line key={line.label} {...line} />
            ),
          )}
          <DashedLine />
          {isAmount(order.totalAmt) && (
            <View style={styles.line}>
              <AppText style={cartStyles.title}>Grand Total</AppText>
              <AppText testID="grand-total" style={cartStyles.title}>{`${rupeeSymbol}${order.totalAmt}`}</AppText>
            </View>
          )}
          {cashback && (
            <View style={styles.line}>
              <View>
                <AppText style={[styles.text, styles.green]}>{cashback.label}</AppText>
                <AppText style={styles.small}>(Credited upon order completion)</AppText>
              </View>
              <AppText style={[styles.text, styles.green]}>{cashback.amount}</AppText>
            </View>
          )}
        </View>
        {saved > 0 && <YouSaved amount={saved} />}
      </View>
      {showsTaxes && <TaxBreakup taxes={order.taxBreakUp} onClose={() => setShowsTaxes(false)} />}
    </View>
  )
}

const Line = ({ label, amount, isGreen, struck, hasTaxes }: BillRow) => (
  <View style={styles.line}>
    <View style={styles.label}>
      <AppText style={[styles.text, isGreen && styles.green]}>{label}</AppText>
      {hasTaxes && <Icon name="info" size={15} color={Colors.grey2} />}
    </View>
    <View style={styles.amounts}>
      {struck && <AppText style={styles.struck}>{struck}</AppText>}
      <AppText style={[styles.text, isGreen && styles.green]}>{amount}</AppText>
    </View>
  </View>
)

const styles = StyleSheet.create({
  card: { borderRadius: 16, overflow: 'hidden', backgroundColor: Colors.white },
  lines: { gap: 11, padding: 15 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  label: { flexDirection: 'row', alignItems: 'center', gap: 6, flexShrink: 1 },
  amounts: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { fontSize: 14 },
  green: { color: Colors.green_new, fontFamily: FONT_STYLE.INTER_MEDIUM },
  struck: { fontSize: 14, color: Colors.grey3, textDecorationLine: 'line-through' },
  small: { fontSize: 11, color: Colors.grey2 },
})
