import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { MarqueeText } from '../../Components/MarqueeText'
import { ShimmerBlock } from '../../Components/states/ShimmerBlock'
import { ORDER_TYPES } from '../../config/brand'
import { useAppState } from '../../core/AppContext'
import { AnimationView } from '../../platform/AnimationView'
import { Image } from '../../platform/Image'
import { isOn } from '../../records/readers'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { CartLink } from './CartLink'
import { orderOf, useCart, useCartState } from './cartState'
import { cartStyles } from './cartStyles'

export function GiftCard() {
  const cart = useCart()
  const isGift = useCartState(state => isOn(orderOf(state).gift_order))
  const recipient = useCartState(state => orderOf(state).gift_to)
  const isDelivery = useCartState(state => state.orderType === ORDER_TYPES.DELIVERY)
  const isLoading = useCartState(state => state.isGiftLoading)
  const playsConfetti = useCartState(state => state.playsGiftConfetti)
  // Only the text "1" offers gifts.
  const isOffered = useAppState(({ currentStoreData: outlet }) => outlet && outlet.enable_gift_option === '1')
  if (!isDelivery || !isOffered) return null
  return (
    <View style={styles.card}>
      <Image source={Images.gift_bottom} contentFit="cover" style={styles.foot} />
      <View style={cartStyles.row}>
        <AnimationView loop source={Images.gift_lottie} style={styles.gift} />
        {isLoading ? (
          <View role="progressbar" aria-label="Loading" style={[cartStyles.texts, styles.bars]}>
            <ShimmerBlock style={styles.bar} />
            <ShimmerBlock style={styles.bar} />
          </View>
        ) : (
          <>
            <View style={cartStyles.texts}>
              {isGift ? (
                <>
                  <AppText style={cartStyles.label}>Gifting To:</AppText>
                  <MarqueeText style={cartStyles.value}>{recipient}</MarqueeText>
                </>
              ) : (
                <AppText style={cartStyles.value}>Want to send this as a gift?</AppText>
              )}
            </View>
            <CartLink
              text={isGift ? 'Change' : 'Add Details'}
              about="of the gift"
              onPress={() => cart.set({ overlay: { kind: 'gift' } })}
            />
          </>
        )}
      </View>
      {playsConfetti && <Confetti onEnd={() => cart.set({ playsGiftConfetti: false })} />}
    </View>
  )
}

/** Plays the animation twice. */
function Confetti({ onEnd }: { onEnd: () => void }) {
  const [round, setRound] = useState(1)
  return (
    <View style={styles.confetti}>
      <AnimationView
        key={round}
        cover
        source={Images.nudge_confetti}
        onEnd={() => (round === 1 ? setRound(2) : onEnd())}
        style={StyleSheet.absoluteFill}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  card: { overflow: 'hidden', padding: 14, paddingBottom: 22, borderRadius: 16, backgroundColor: Colors.white },
  // The image keeps its proportions, or its confetti would be cut. Its plain part is below the card.
  foot: { position: 'absolute', left: 0, right: 0, bottom: -14, aspectRatio: 9 },
  gift: { width: 40, height: 40 },
  bars: { gap: 6 },
  bar: { width: '70%', height: 10, borderRadius: 5 },
  confetti: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
})
