import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText, Heading } from '../../../Components/AppText'
import { SimpleButton } from '../../../Components/buttons/SimpleButton'
import { Icon } from '../../../Components/Icon'
import { FONT_STYLE, rupeeSymbol } from '../../../config/brand'
import type { ReorderRecord } from '../../../records/order'
import { repeatOrder } from '../../../services/cart/openCart'
import { orderNumber } from '../../../services/orders/orderNumber'
import { getReorderList } from '../../../services/storage/storageHelpers'
import { useDebounce } from '../../../services/timing/useDebounce'
import { Colors } from '../../../theme/Colors'

/** Shows the last order that was paid on the in-app page, with a button to repeat it. */
export function ReorderCard() {
  const { debounce } = useDebounce()
  const [lastOrder, setLastOrder] = useState<ReorderRecord | null>(null)
  useEffect(() => void getReorderList().then(setLastOrder), [])
  if (!lastOrder) return null
  const { orderId, total } = lastOrder
  return (
    <View style={styles.card}>
      <View style={styles.header}>
        <Icon name="list" size={20} />
        <Heading style={styles.title}>ReOrder</Heading>
      </View>
      <AppText style={styles.text}>{orderNumber(orderId, 'Order No:')}</AppText>
      <AppText style={styles.text}>{`Amount: ${rupeeSymbol}${total}`}</AppText>
      <SimpleButton text="REORDER" onClick={() => debounce(() => repeatOrder(orderId))} />
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    gap: 6,
    // Includes the 30 by which `QuoteFooter` pulls up what follows it
    marginTop: 45,
    marginHorizontal: 15,
    padding: 15,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: '#D8D8D8',
    backgroundColor: Colors.white,
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginBottom: 6,
    paddingBottom: 12,
    borderBottomWidth: 1,
    borderBottomColor: Colors.separator_color,
  },
  title: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 17 },
  text: { fontSize: 16, color: Colors.text_color },
})
