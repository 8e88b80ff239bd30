import { StyleSheet } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { CtaButton } from '../../../Components/buttons/CtaButton'
import { VeiledDialog } from '../../../Components/sheets/VeiledDialog'
import { Colors } from '../../../theme/Colors'
import { useCart, useCartState } from '../cartState'

/** Tells what has changed without the customer's doing, and stays until it has been read. */
export function CartNewsDialog() {
  const cart = useCart()
  const news = useCartState(state => state.news)
  if (!news.length) return null
  const close = () => cart.set({ news: [] })
  return (
    <VeiledDialog title="Your order has changed" onClose={close}>
      {news.map(text => (
        <AppText key={text} style={styles.text}>
          {text}
        </AppText>
      ))}
      <CtaButton text="OK" onClick={close} />
    </VeiledDialog>
  )
}

const styles = StyleSheet.create({ text: { fontSize: 15, lineHeight: 24, color: Colors.grey2 } })
