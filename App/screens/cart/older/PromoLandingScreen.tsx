import { type ReactNode, useEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { AppText, Heading } from '../../../Components/AppText'
import { onBrandColor } from '../../../Components/buttons/ctaLook'
import { Icon } from '../../../Components/Icon'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { FONT_STYLE, rupeeSymbol } from '../../../config/brand'
import { NavigationService } from '../../../core/NavigationService'
import type { ScreenProps } from '../../../core/routes'
import { AnimationView } from '../../../platform/AnimationView'
import { copyText } from '../../../platform/clipboard'
import { animationDuration } from '../../../platform/animationDuration'
import { isBrowser } from '../../../platform/phoneOs'
import { showFailure, showToast } from '../../../platform/toasts'
import { isFlat, isPercent, type PromoRecord } from '../../../records/cart'
import { sameId } from '../../../records/readers'
import { setIsPromoShown } from '../../../services/storage/storageHelpers'
import { useDebounce } from '../../../services/timing/useDebounce'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'

/** Presents one offer in steps, with its code to copy. */
export function PromoLandingScreen({ route }: ScreenProps<'PromoLandingScreen'>) {
  const { maxDiscountPromo: promo, onPromoLandingClose } = route.params ?? {}
  const { debounce } = useDebounce()
  useEffect(() => void setIsPromoShown(true), [])

  function close() {
    NavigationService.goBack()
    onPromoLandingClose?.()
  }
  async function unlock(code: string) {
    const isCopied = await copyText(code)
    if (!isCopied) return showFailure()
    showToast(`${code}Copied!`)
    close()
  }
  return (
    <View style={styles.screen}>
      <AnimationView cover source={Images.promo_home_feed_bg} style={StyleSheet.absoluteFill} />
      <AnimationView loop source={Images.promo_home_feed} style={styles.icon} />
      <Arriving after={1500} from={-250} to={-150}>
        <Heading style={[styles.title, styles.onGround]}>Congratulations!</Heading>
        <AppText style={[styles.text, styles.onGround]}>You&apos;ve unlocked an offer</AppText>
      </Arriving>
      <Arriving after={1800} from={30} to={150}>
        <AppText style={styles.title}>{promo?.code}</AppText>
        {promo && <Terms promo={promo} />}
      </Arriving>
      <PressableOpacity accessibilityLabel="Close" hitSlop={10} onPress={() => debounce(close)} style={styles.close}>
        <Icon name="cross" size={20} />
      </PressableOpacity>
      {promo?.code && (
        <Arriving after={2200} isAtFoot>
          <PressableOpacity onPress={() => debounce(() => unlock(promo.code!))} style={styles.unlock}>
            <AppText style={styles.unlockText}>Unlock Savings</AppText>
            <Icon name="copy" size={20} />
          </PressableOpacity>
        </Arriving>
      )}
    </View>
  )
}

function Terms({ promo }: { promo: PromoRecord }) {
  const { discount_value, min_order_value, title } = promo
  const isShare = isPercent(promo)
  // Offers of type 4 have their terms in the title.
  if (!isShare && (!isFlat(promo) || sameId(promo.discount_type, 4)))
    return <AppText style={styles.terms}>{title}</AppText>
  return (
    <AppText style={styles.terms}>
      {'Get '}
      <AppText style={styles.bold}>{isShare ? `${discount_value}%` : `${rupeeSymbol}${discount_value}`}</AppText>
      {` off on orders above ${rupeeSymbol}${min_order_value}`}
    </AppText>
  )
}

type ArrivingProps = { after: number; from?: number; to?: number; isAtFoot?: boolean; children: ReactNode }

/** Appears after `after` ms and slides from `from` to `to`, in points below the middle of the screen. */
function Arriving({ after, from = 0, to = 0, isAtFoot, children }: ArrivingProps) {
  const [isThere, setIsThere] = useState(false)
  const [offset] = useState(() => new Animated.Value(from))
  useEffect(() => {
    const timer = setTimeout(() => {
      setIsThere(true)
      Animated.timing(offset, { toValue: to, duration: animationDuration(300), useNativeDriver: !isBrowser }).start()
    }, after)
    return () => {
      clearTimeout(timer)
      offset.stopAnimation()
    }
  }, [after, offset, to])
  if (!isThere) return null
  return (
    <Animated.View style={[isAtFoot ? styles.foot : styles.middle, { transform: [{ translateY: offset }] }]}>
      {children}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: Colors.appColor },
  icon: { width: 220, height: 220 },
  middle: { position: 'absolute', left: 20, right: 20, alignItems: 'center', gap: 6, pointerEvents: 'none' },
  title: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 22, color: Colors.white, textAlign: 'center' },
  onGround: { color: onBrandColor },
  text: { fontSize: 18, textAlign: 'center' },
  terms: { fontSize: 15, lineHeight: 22, color: Colors.white, textAlign: 'center' },
  bold: { fontFamily: FONT_STYLE.INTER_BOLD, color: Colors.white },
  close: {
    position: 'absolute',
    top: 15,
    right: 15,
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.white,
  },
  foot: { position: 'absolute', left: 20, right: 20, bottom: 30 },
  unlock: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    padding: 16,
    borderRadius: 12,
    backgroundColor: Colors.white,
  },
  unlockText: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 16 },
})
