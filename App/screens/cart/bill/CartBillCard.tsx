import { StyleSheet, View } from 'react-native'
import { AppText, Heading } from '../../../Components/AppText'
import { BillRows } from '../../../Components/BillRows'
import { YouSaved } from '../../../Components/YouSaved'
import { FONT_STYLE } from '../../../config/brand'
import { useAppState } from '../../../core/AppContext'
import { billFacts } from '../../../services/orders/billFacts'
import { Colors } from '../../../theme/Colors'
import { orderOf, useDeferredCartState } from '../cartState'
import { cartStyles } from '../cartStyles'
import { cartBillRows, cashbackOf, rupees } from './cartBillRows'

export function CartBillCard() {
  const order = useDeferredCartState(orderOf)
  const orderType = useDeferredCartState(state => state.orderType)
  const walletName = useAppState(state => state.walletData?.walletName)
  const cashback = cashbackOf(order, walletName)
  const { saved } = billFacts(order, orderType)
  return (
    <View>
      <Heading style={cartStyles.sectionTitle}>Bill Details</Heading>
      <View style={styles.card}>
        <View style={styles.rows}>
          <BillRows order={order} rows={cartBillRows(order, orderType, walletName)} formatAmount={rupees} />
          {cashback && (
            <View style={styles.cashback}>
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
    </View>
  )
}

const styles = StyleSheet.create({
  card: { borderRadius: 16, overflow: 'hidden', backgroundColor: Colors.white },
  rows: { gap: 11, padding: 15 },
  cashback: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  text: { fontSize: 14 },
  green: { color: Colors.green_new, fontFamily: FONT_STYLE.INTER_MEDIUM },
  small: { fontSize: 11, color: Colors.grey2 },
})
