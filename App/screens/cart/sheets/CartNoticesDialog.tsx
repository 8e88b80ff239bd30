import { StyleSheet } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { CtaButton } from '../../../Components/buttons/CtaButton'
import { ModalDialog } from '../../../Components/sheets/ModalDialog'
import { Colors } from '../../../theme/Colors'
import { useCart, useCartState } from '../cartState'

/** Lists changes that the customer didn't make, until they have been read. */
export function CartNoticesDialog() {
  const cart = useCart()
  const news = useCartState(state => state.notices)
  if (!news.length) return null
  const close = () => cart.set({ notices: [] })
  return (
    <ModalDialog title="About your order" onClose={close}>
      {news.map(text => (
        <AppText key={text} style={styles.text}>
          {text}
        </AppText>
      ))}
      <CtaButton text="OK" onClick={close} />
    </ModalDialog>
  )
}

const styles = StyleSheet.create({ text: { fontSize: 15, lineHeight: 24, color: Colors.grey2 } })
