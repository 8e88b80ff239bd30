import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { FONT_STYLE } from '../../../config/brand'
import { AnimationView } from '../../../platform/AnimationView'
import { Image } from '../../../platform/Image'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'
import { orderOf, useCart, useDeferredCartState } from '../cartState'
import { cartSavings } from './cartSavings'

/** Celebrates free delivery once, then shows what the order saves. */
export function CartSavingsStrip() {
  const cart = useCart()
  const order = useDeferredCartState(orderOf)
  const orderType = useDeferredCartState(state => state.orderType)
  const isShown = useDeferredCartState(state => state.isSavingShown)
  const { width } = useWindowDimensions()
  const { isFreeDelivery, saved } = cartSavings(order, orderType)
  if (!isFreeDelivery && !saved) return null
  if (isFreeDelivery && !isShown)
    return (
      <AnimationView
        source={Images.free_delivery}
        onEnd={() => cart.set({ isSavingShown: true })}
        style={{ width: width - 30, height: (width - 30) * 0.16 }}
      />
    )
  return (
    <View style={styles.strip}>
      <Image source={Images.rupee_coin_ic} style={styles.coin} />
      <View style={styles.texts}>
        {isFreeDelivery && <AppText style={styles.strong}>Yay! Free Delivery</AppText>}
        {Boolean(saved) && (
          <AppText style={styles.text}>
            {'You saved '}
            <AppText style={styles.strong}>{saved}</AppText>
            {' on your order'}
          </AppText>
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderRadius: 14,
    backgroundColor: Colors.cashback_bg,
  },
  coin: { width: 38, height: 38 },
  texts: { flex: 1, gap: 2 },
  strong: { fontSize: 14, fontFamily: FONT_STYLE.INTER_BOLD, color: Colors.green_new },
  text: { fontSize: 13, fontFamily: FONT_STYLE.INTER_MEDIUM, color: Colors.green_new },
})
