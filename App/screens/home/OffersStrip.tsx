import { LinearGradient } from 'expo-linear-gradient'
import { useEffect, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '../../Components/AppText'
import { MarqueeText } from '../../Components/MarqueeText'
import { FONT_STYLE } from '../../config/brand'
import { UPDATE_OFFERS_STRIP_HEIGHT } from '../../core/AppActionTypes'
import { dispatchAction, useAppState, useDeferredAppState } from '../../core/AppContext'
import { AnimationView } from '../../platform/AnimationView'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { offersStripText } from './offersStripText'
import { freeDeliveryOf, noFreeDelivery } from './overlays/freeDelivery'
import { isForDelivery } from './overlays/useFreeDelivery'

const SHOW_DELAY_MS = 1000
const CONFETTI_PLAYS = 4

/** Shows what the customer gains by ordering, as long as the cart is empty. */
export function OffersStrip({ isOnTab }: { isOnTab: boolean }) {
  const offerCount = useAppState(state => state.promosList?.length ?? 0)
  const isWanted = useAppState(state => state.showPromosNudge) && offerCount > 0
  const isHidden = useDeferredAppState(state => state.hidePromosNudge || state.addedMenuItems.length > 0)
  const freeFrom = useAppState(state =>
    isForDelivery(state) ? freeDeliveryOf(state.currentStoreData, noFreeDelivery).amount : 0,
  )
  const [isDue, setIsDue] = useState(false)
  const [playCount, setPlayCount] = useState(0)
  const { width } = useWindowDimensions()

  useEffect(() => {
    if (!isWanted) return setIsDue(false)
    const timer = setTimeout(() => setIsDue(true), SHOW_DELAY_MS)
    return () => clearTimeout(timer)
  }, [isWanted])
  if (!isDue || !isOnTab || isHidden) return null
  const [title, text] = offersStripText(freeFrom, offerCount)
  return (
    <LinearGradient
      colors={[Colors.appColorFadeXl, Colors.white]}
      style={styles.strip}
      onLayout={({ nativeEvent }) =>
        dispatchAction({ type: UPDATE_OFFERS_STRIP_HEIGHT, offersStripHeight: nativeEvent.layout.height })
      }
    >
      {playCount < CONFETTI_PLAYS && (
        <AnimationView
          key={playCount}
          source={Images.nudge_confetti}
          cover
          onEnd={() => setPlayCount(playCount + 1)}
          style={[styles.confetti, { width, height: 0.16 * width }]}
        />
      )}
      <AnimationView source={Images.nudge_offer_lottie} loop style={styles.icon} />
      <View style={styles.texts}>
        <MarqueeText speed={30} gap={100} delay={300} style={styles.title}>
          {title}
        </MarqueeText>
        <AppText style={styles.text}>{text}</AppText>
      </View>
    </LinearGradient>
  )
}

const styles = StyleSheet.create({
  strip: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 20,
    paddingVertical: 10,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    boxShadow: '0 -2px 8px rgba(0, 0, 0, 0.12)',
    pointerEvents: 'none',
  },
  confetti: { position: 'absolute', left: 0, bottom: 0 },
  icon: { width: 32, height: 32 },
  texts: { flex: 1, gap: 2 },
  title: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 15, color: Colors.appColor },
  text: { fontSize: 13, color: Colors.grey2 },
})
