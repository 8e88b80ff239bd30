import { StyleSheet, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { DashedLine } from '../../../Components/DashedLine'
import { ExpandableText } from '../../../Components/ExpandableText'
import { Icon } from '../../../Components/Icon'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { useAppState } from '../../../core/AppContext'
import { Image } from '../../../platform/Image'
import { getWalletName } from '../../../services/loyalty/coinProgramme'
import { joinTexts } from '../../../services/texts/commonUtils'
import { useDebounce } from '../../../services/timing/useDebounce'
import { Colors } from '../../../theme/Colors'
import { Images } from '../../../theme/Images'
import { applyBestPromo, applyCoins, openPromoList, removeCoins, removePromo } from '../order/cartEdits'
import { appliedText, coinsHint, hasCoinsRow, type OfferFacts, offerFacts, promoHint } from './cartOffers'
import { useCart, useDeferredCartState } from '../cartState'
import { cartStyles } from '../cartStyles'

/** Shows promo codes and coins. An order can use only one of them. */
export function CartOffersCard() {
  const cart = useCart()
  const facts = offerFacts({ rows: useDeferredCartState(state => state.rows) })
  return (
    <View style={cartStyles.card}>
      <PromoPart facts={facts} />
      {!cart.route.isReadOnly && hasCoinsRow(facts.order) && (
        <>
          <DashedLine style={styles.separator} />
          <CoinsPart facts={facts} />
        </>
      )}
    </View>
  )
}

function PromoPart({ facts }: { facts: OfferFacts }) {
  const cart = useCart()
  const bestPromo = useDeferredCartState(state => state.bestPromo)
  const offerCount = useAppState(({ promosList }) => promosList?.length ?? 0)
  const { debounce } = useDebounce()
  const { order, hasCode, hasCoins, takesPromos } = facts
  if (hasCode)
    return (
      <View style={cartStyles.row}>
        <Image source={Images.success_ic_new} contentFit="contain" style={styles.icon} />
        <View style={cartStyles.texts}>
          <AppText style={cartStyles.title}>{order.code}</AppText>
          <AppText style={styles.applied}>{appliedText(order)}</AppText>
        </View>
        <PressableOpacity
          accessibilityLabel={`Remove ${order.code}`}
          hitSlop={12}
          onPress={() => debounce(() => removePromo(cart))}
        >
          <Image source={Images.cancel_ic_new} contentFit="contain" style={styles.cross} />
        </PressableOpacity>
      </View>
    )

  const isGrey = hasCoins || !takesPromos
  const press = (action: () => unknown) => () => isGrey || debounce(action)
  const image = isGrey ? Images.promo_ic_gray : Images.promo_ic
  const grey = isGrey && styles.grey
  const hint = promoHint(bestPromo, facts, offerCount)
  if (!bestPromo)
    return (
      <PressableOpacity style={cartStyles.row} onPress={press(() => openPromoList(cart))}>
        <Image source={image} contentFit="contain" style={styles.icon} />
        <View style={cartStyles.texts}>
          <AppText style={[cartStyles.title, grey]}>Apply Offers</AppText>
          {offerCount > 0 && <AppText style={[cartStyles.label, grey]}>{hint}</AppText>}
        </View>
        <Icon name="chevron-right" size={18} color={isGrey ? Colors.grey1 : Colors.grey2} />
      </PressableOpacity>
    )
  const canApply = !bestPromo.amountNeeded
  return (
    <View style={styles.best}>
      <View style={cartStyles.row}>
        <Image source={image} contentFit="contain" style={styles.icon} />
        <View style={cartStyles.texts}>
          <AppText style={[cartStyles.title, grey]}>{bestPromo.code}</AppText>
          <ExpandableText text={hint} style={[cartStyles.label, grey]} />
        </View>
        {canApply && (
          <PressableOpacity
            accessibilityLabel={`Apply ${bestPromo.code}`}
            hitSlop={12}
            onPress={press(() => applyBestPromo(cart))}
          >
            <AppText style={[cartStyles.link, grey]}>Apply</AppText>
          </PressableOpacity>
        )}
      </View>
      <PressableOpacity hitSlop={12} style={styles.moreOffers} onPress={press(() => openPromoList(cart))}>
        <AppText style={[cartStyles.link, grey]}>View more offers</AppText>
      </PressableOpacity>
    </View>
  )
}

function CoinsPart({ facts }: { facts: OfferFacts }) {
  const cart = useCart()
  const { debounce } = useDebounce()
  const { order, hasCode, hasCoins, takesCoins, isPacksOnly } = facts
  const isGrey = hasCode || !takesCoins
  const grey = isGrey && styles.grey
  const boxIsGrey = isGrey || isPacksOnly
  const box = hasCoins
    ? boxIsGrey
      ? Images.checkbox_selected_gray
      : Images.checkbox_selected_new
    : boxIsGrey
      ? Images.checkbox_new_gray
      : Images.checkbox_new
  const title = hasCoins ? 'Wallet Applied' : `Available ${getWalletName(order)}: ${order.wallet_total}`
  const hint = coinsHint(facts)
  return (
    <PressableOpacity
      role="checkbox"
      aria-checked={hasCoins}
      aria-disabled={isGrey}
      accessibilityLabel={joinTexts('Use coins', title, hint)}
      hitSlop={5}
      style={cartStyles.row}
      onPress={() => isGrey || debounce(() => (hasCoins ? removeCoins(cart) : applyCoins(cart)))}
    >
      <Image
        source={isGrey ? Images.wallet_ic_new_gray : Images.wallet_ic_new}
        contentFit="contain"
        style={styles.icon}
      />
      <View style={cartStyles.texts}>
        <AppText style={[cartStyles.value, grey]}>{title}</AppText>
        <AppText style={[cartStyles.label, grey]}>{hint}</AppText>
      </View>
      <Image source={box} contentFit="contain" style={hasCoins ? styles.checkedBox : styles.box} />
    </PressableOpacity>
  )
}

const styles = StyleSheet.create({
  icon: { width: 28, height: 28 },
  cross: { width: 22, height: 22 },
  applied: { fontSize: 13, color: Colors.green_new },
  grey: { color: Colors.grey1 },
  best: { gap: 10 },
  moreOffers: { alignSelf: 'flex-start', marginLeft: 38 },
  separator: { marginVertical: 14 },
  box: { width: 20, height: 20 },
  checkedBox: { width: 22, height: 22 },
})
