/*
 * Draws one offer in one of four looks, chosen from the source and the screen name. OfferCard
 * picks the look and turns the caller's handler into a press handler for this offer; the payment
 * and menu looks share a wide card that can be pressed only if there is such a handler. Headlines,
 * titles and payment texts come from the offerTexts helpers, so the looks add only layout and
 * fixed wording.
 */
import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { FONT_STYLE, rupeeSymbol } from '../../config/brand'
import { lightAppColor } from '../../config/flags'
import { Image } from '../../platform/Image'
import { givesFreeItem } from '../../records/cart'
import { isValidVal } from '../../services/texts/commonUtils'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Images } from '../../theme/Images'
import { AppText } from '../AppText'
import { PressableOpacity } from '../PressableOpacity'
import { useHasLargeText } from '../useHasLargeText'
import { type Offer, offerHeadline, offerTitle, paymentOfferTexts } from './offerTexts'

type OfferCardProps = {
  item: Offer
  /** "home", "menu" or "payment_gateway" */
  source?: string
  /** "TessaraPayScreen" where bills are paid; the card can't be pressed there. */
  passScreenName?: string
  /**
   * Gets the whole offer, which lets a list use one handler for all its cards.
   */
  onPromoClick?: (offer: Offer) => void
}

/** Shows an offer in the style of the screen it is on. */
export function OfferCard({ item, source, passScreenName, onPromoClick }: OfferCardProps) {
  // Stays undefined without a handler instead of becoming a function that does nothing, because
  // WideCard decides by it whether to be pressable.
  const onPress = onPromoClick && (() => onPromoClick(item))
  if (source === 'home') return <HomeOffer offer={item} onPress={onPress} />
  // This and the home check come before the screen name, so these two sources win even on
  // "TessaraPayScreen".
  if (source === 'payment_gateway') return <PaymentOffer offer={item} onPress={onPress} />
  // Leaves out onPress on purpose: BillOffer is a plain view without a press target.
  if (passScreenName === 'TessaraPayScreen') return <BillOffer offer={item} />
  // A source that matches none of the cases renders nothing, rather than falling back to some
  // default card.
  return source === 'menu' ? <MenuOffer offer={item} onPress={onPress} /> : null
}

type OfferProps = { offer: Offer; onPress?: () => void }

/** In large text, a single line would cut off the amounts. */
const useTitleLines = () => (useHasLargeText() ? undefined : 1)

/**
 * The corner image lies behind the texts because it is rendered first, and the card's hidden
 * overflow clips it to the rounded corner.
 */
function HomeOffer({ offer, onPress }: OfferProps) {
  const { width } = useWindowDimensions()
  const isFree = givesFreeItem(offer)
  // May be empty. The headline's line is then left out, and the title gets extra margins to make
  // up for the missing height.
  const headline = offerHeadline(offer)
  const titleLines = useTitleLines()
  // Scales the image with the window and derives its height from its width, so that it keeps its
  // proportions. In a window 360 wide, the free-item image is 360 / 4.8 = 75 wide and about 54.6
  // high; the other is about 65 wide and 61.1 high.
  const corner = isFree
    ? { width: width / 4.8, height: (width / 4.8) * 0.7282608695652174 }
    : { width: width / 5.539, height: (width / 5.539) * 0.9402985074626866 }
  return (
    <PressableOpacity onPress={onPress} style={styles.home}>
      <Image
        source={isFree ? Images.promo_widget_footer_free : Images.promo_widget_footer}
        style={[styles.corner, corner]}
      />
      {headline !== '' && (
        <AppText numberOfLines={titleLines} style={styles.headline}>
          {headline}
        </AppText>
      )}
      <AppText numberOfLines={titleLines} style={[styles.homeTitle, !headline && styles.loneTitle]}>
        {offer.title}
      </AppText>
      <AppText style={styles.chip}>
        Use Code <AppText style={styles.chipCode}>{offer.code}</AppText>
      </AppText>
    </PressableOpacity>
  )
}

/**
 * Shows the offer's own image as a round logo if it has a valid one, otherwise a bundled icon. The
 * first text is bold only if the offer has a valid tagline.
 */
function PaymentOffer({ offer, onPress }: OfferProps) {
  // The second text can be missing; its line is then left out and the first stands alone.
  const [lead, more] = paymentOfferTexts(offer)
  return (
    <WideCard onPress={onPress} style={styles.payment}>
      {isValidVal(offer.image) ? (
        <Image source={offer.image} style={styles.logo} />
      ) : (
        <Image source={Images.promo_ic_green} style={styles.icon} />
      )}
      <View style={styles.texts}>
        <AppText style={isValidVal(offer.tagline) ? styles.strong : styles.small}>{lead}</AppText>
        {more && <AppText style={[styles.small, styles.pale]}>{more}</AppText>}
      </View>
    </WideCard>
  )
}

/**
 * Words the offer from its percentage, so a discount_pct of 10 reads "Get 10% Flat Off on total
 * bill". The line on the minimum payment appears only with a valid MOV. useTitleLines is a hook,
 * so its call has to stay in a part of the JSX that is evaluated on every render, not inside the
 * MOV condition.
 */
const BillOffer = ({ offer }: OfferProps) => (
  <View style={styles.bill}>
    <Image source={Images.offer_header_img} style={styles.ribbon} />
    <AppText numberOfLines={useTitleLines()} style={styles.billTitle}>
      {`Get ${offer.discount_pct}% Flat Off on total bill`}
    </AppText>
    {isValidVal(offer.MOV) && (
      <AppText style={[styles.small, styles.pale]}>
        on Minimum Bill Payment of <AppText style={styles.amount}>{`${rupeeSymbol}${offer.MOV}`}</AppText>
      </AppText>
    )}
  </View>
)

/**
 * Also calls the useTitleLines hook inside the JSX, which works because that element is created on
 * every render.
 */
const MenuOffer = ({ offer, onPress }: OfferProps) => (
  <WideCard onPress={onPress} style={styles.menu}>
    <Image source={Images.promo_ic_appcolor} style={styles.menuIcon} />
    <View style={styles.texts}>
      <AppText numberOfLines={useTitleLines()} style={styles.strong}>
        {offerTitle(offer)}
      </AppText>
      <AppText style={styles.useCode}>
        Use Code <AppText style={styles.code}>{offer.code}</AppText>
      </AppText>
    </View>
  </WideCard>
)

type WideCardProps = { onPress?: () => void; style: object; children: ReactNode }

/**
 * Both branches apply the same styles, so a card looks the same whether or not it can be pressed.
 * Without a handler it is a plain view and gives no press feedback.
 */
const WideCard = ({ onPress, style, children }: WideCardProps) =>
  onPress ? (
    <PressableOpacity onPress={onPress} style={[styles.wide, style]}>
      {children}
    </PressableOpacity>
  ) : (
    <View style={[styles.wide, style]}>{children}</View>
  )

/**
 * Fixed when the module loads, since it depends only on a configuration flag. The chip's border
 * keeps appColor in both cases.
 */
const codeColor = lightAppColor ? Colors.black_text : Colors.appColor

/**
 * The bill card's numbers belong together. The ribbon starts 21 above the card, which the card's
 * top margin of 21 leaves room for, and reaches about 44.8 - 21 = 23.8 into it. The top padding of
 * 32 thus keeps the title some 8 below the ribbon. Change one of them and the others have to
 * follow.
 */
const styles = StyleSheet.create({
  home: {
    paddingHorizontal: 15,
    paddingVertical: 15,
    borderRadius: 15,
    overflow: 'hidden',
    backgroundColor: Colors.white,
  },
  corner: { position: 'absolute', right: 0, bottom: 0 },
  headline: {
    fontFamily: FONT_STYLE.INTER_BOLD,
    fontSize: 32,
    lineHeight: 40,
    color: Colors.appColor,
    textTransform: 'uppercase',
  },
  homeTitle: {
    fontFamily: FONT_STYLE.INTER_SEMIBOLD,
    fontSize: 14,
    color: Colors.black,
    textTransform: 'uppercase',
  },
  // Makes the card as high as one with a headline
  loneTitle: { marginTop: 10, marginBottom: 30 },
  chip: {
    alignSelf: 'flex-start',
    marginTop: 20,
    paddingHorizontal: 12,
    paddingVertical: 7,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 12,
    borderColor: Colors.appColor,
    backgroundColor: Colors.appColorFadeXl,
    fontSize: 13,
  },
  chipCode: { fontFamily: FONT_STYLE.INTER_BOLD, color: codeColor },
  wide: { flexDirection: 'row', alignItems: 'center', marginHorizontal: 15, backgroundColor: Colors.white },
  payment: { marginVertical: 5, gap: 12, padding: 12, borderRadius: 20 },
  logo: { width: 50, height: 50, borderRadius: 25, borderWidth: 1, borderColor: Colors.lightGrey },
  icon: { width: 40, height: 40 },
  texts: { flex: 1, gap: 3 },
  strong: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 14 },
  small: { fontSize: 13 },
  pale: { color: Colors.gray_text },
  bill: {
    ...Helpers.elevatedCard,
    alignItems: 'center',
    gap: 4,
    marginTop: 21,
    marginHorizontal: 15,
    marginBottom: 3,
    paddingTop: 32,
    paddingBottom: 14,
    paddingHorizontal: 12,
    borderRadius: 15,
    backgroundColor: Colors.white,
  },
  ribbon: { position: 'absolute', top: -21, width: 300, height: 44.76190476190476 },
  billTitle: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, fontSize: 15 },
  amount: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, color: Colors.black_text },
  menu: {
    gap: 10,
    paddingHorizontal: 10,
    paddingVertical: 10,
    borderWidth: 1,
    borderRadius: 15,
    borderColor: Colors.separator_color,
  },
  menuIcon: { width: 30, height: 30 },
  useCode: { fontSize: 12, color: Colors.gray_text },
  code: { fontFamily: FONT_STYLE.INTER_SEMIBOLD, color: Colors.black_text },
})
