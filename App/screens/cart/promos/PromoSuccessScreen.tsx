import { useEffect, useState } from 'react'
import { Animated, Dimensions, StyleSheet } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { FONT_STYLE, rupeeSymbol } from '../../../config/brand'
import { NavigationService } from '../../../core/NavigationService'
import type { ScreenProps } from '../../../core/routes'
import { announce } from '../../../platform/announce'
import { AnimationView } from '../../../platform/AnimationView'
import { isBrowser } from '../../../platform/phoneOs'
import { givesFreeItem, isCashback } from '../../../records/cart'
import { isAmount, sameId } from '../../../records/readers'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'

const DISPLAY_MS = 1200
const HALF_HEIGHT = (Dimensions.get('window').height - 100) / 2

/** Celebrates the applied code, then returns to the cart. */
export function PromoSuccessScreen({ route, navigation }: ScreenProps<'PromoSuccessScreen'>) {
  const { source } = route.params ?? {}
  const [progress] = useState(() => new Animated.Value(0))

  useEffect(() => {
    let end: ReturnType<typeof setTimeout> | undefined
    Animated.timing(progress, { toValue: 1, duration: 500, useNativeDriver: !isBrowser }).start(({ finished }) => {
      if (finished && (source === 'Cart' || source === 'Promo Screen'))
        end = setTimeout(() => NavigationService.goBack(), DISPLAY_MS)
    })
    // If the customer goes back first, the timer must not close the screen below.
    const stopListening = navigation.addListener('beforeRemove', () => clearTimeout(end))
    return () => {
      stopListening()
      progress.stopAnimation()
      clearTimeout(end)
    }
  }, [progress, source, navigation])

  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [HALF_HEIGHT, HALF_HEIGHT / 2 - 20] })
  return (
    <Animated.View style={[styles.screen, { opacity: progress }]}>
      <AnimationView cover source={Images.promo_confirmation_bg} style={StyleSheet.absoluteFill} />
      <Animated.View style={{ transform: [{ translateY }] }}>
        <Message {...route.params} />
      </Animated.View>
    </Animated.View>
  )
}

type Success = NonNullable<ScreenProps<'PromoSuccessScreen'>['route']['params']>

function Message(success: Success) {
  const text = successText(success)
  useEffect(() => announce(text), [text])
  const amount = amountText(success)
  const [before, after] = text.split(amount)
  return (
    <AppText role="alert" style={styles.text}>
      {before}
      {after && <AppText style={styles.amount}>{amount}</AppText>}
      {after}
    </AppText>
  )
}

const amountText = ({ discount }: Success) => `${rupeeSymbol}${discount}`

function successText(success: Success): string {
  const { discount, appliedPromo, discountType } = success
  const promos = [appliedPromo, { discount_type: discountType }]
  if (promos.some(givesFreeItem)) return "Hurray! You've earned a free item!"
  // Cashback of type 5 comes as a whole sentence.
  if (promos.some(promo => sameId(promo?.discount_type, 5))) return String(discount ?? '')
  // The server sends no amount for a typed code.
  if (!isAmount(discount)) return 'Your code has been applied'
  if (promos.some(isCashback)) return `Hurray! You received a cashback of \n ${amountText(success)} on this order`
  return `You just saved ${amountText(success)} \non your order`
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.white },
  text: {
    marginTop: Dimensions.get('window').height / 9,
    marginHorizontal: 15,
    fontSize: 17,
    lineHeight: 28,
    textAlign: 'center',
    fontFamily: FONT_STYLE.INTER_MEDIUM,
    color: Colors.black,
  },
  amount: { fontSize: 20, fontFamily: FONT_STYLE.INTER_BOLD },
})
