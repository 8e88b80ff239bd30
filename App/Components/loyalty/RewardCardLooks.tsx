import { LinearGradient } from 'expo-linear-gradient'
import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { useAppState } from '../../core/AppContext'
import { copyText } from '../../platform/clipboard'
import { Image } from '../../platform/Image'
import { showToast } from '../../platform/toasts'
import { isOn, type Loose, sameId, wholeNumber } from '../../records/readers'
import type { RewardRecord } from '../../records/reward'
import type { RewardReply } from '../../services/loyalty/rewardCollection'
import { isValidNumber, isValidVal } from '../../services/texts/commonUtils'
import type { ExpiryText } from '../../services/texts/expiryText'
import { Colors } from '../../theme/Colors'
import { Helpers } from '../../theme/Helpers'
import { Images } from '../../theme/Images'
import { AppText } from '../AppText'
import { gradientColors, onBrandColor } from '../buttons/ctaLook'
import { PressableOpacity } from '../PressableOpacity'
import { Spinner } from '../states/Spinner'
import { useHasLargeText } from '../useHasLargeText'
import {
  currentBalanceText,
  hasExpiredUnused,
  isOpenToUse,
  priceText,
  REWARD_TYPE,
  rewardStatus,
  usableCode,
} from './rewardLook'
import { rewardBackground, rewardIcon, RewardImage } from './RewardImage'

export type LookProps = {
  reward: RewardRecord
  type: Loose
  expiry?: ExpiryText
  /** The reply to revealing the reward */
  reply?: RewardReply
  /** The reply to revealing the reward is pending. */
  isBusy?: boolean
  isDetailView?: boolean
  onPress: () => void
  /** Below a reward that can be collected */
  swipeRow?: ReactNode
}

export async function copyCode(code: string) {
  if (await copyText(code)) showToast(`${code} Copied!`)
}

function useCoinName(): string {
  const name = useAppState(state => state.walletData?.walletName)
  return isValidVal(name) ? name! : 'Points'
}

/** Two cards fit next to each other. */
export const useCardWidth = () => useWindowDimensions().width / 2 - 20

/** An owned reward that isn't revealed yet */
export function ScratchCard({ expiry, isBusy, isDetailView, onPress }: LookProps) {
  const text = isDetailView ? 'Tap to Collect' : 'Collect Now'
  return (
    <PressableOpacity onPress={onPress} style={{ width: useCardWidth() }}>
      <LinearGradient colors={gradientColors} style={styles.scratch}>
        {expiry && (
          <AppText style={[styles.pill, (expiry.isExpired || expiry.isLastDay) && styles.urgent]}>
            {expiry.text}
          </AppText>
        )}
        <View style={styles.disc}>
          {isBusy ? (
            <Spinner size={44} width={3} color={onBrandColor} />
          ) : (
            <Image source={Images.reward_ic_transparent} contentFit="contain" style={styles.gift} />
          )}
        </View>
        <AppText maxFontSizeMultiplier={1.6} style={styles.scratchText}>
          {text}
        </AppText>
      </LinearGradient>
    </PressableOpacity>
  )
}

/** The reward that an order has earned, on the page of the order */
export function OrderBanner({ reward, reply, onPress }: LookProps) {
  const isRevealed = Boolean(reply?.promo_code) || isOn(reward.scratch)
  return (
    <PressableOpacity onPress={onPress}>
      <LinearGradient colors={[rewardBackground, Colors.white]} start={[0, 0]} end={[1, 0]} style={styles.banner}>
        <View style={styles.bannerDisc}>
          <Image source={rewardIcon} contentFit="contain" style={styles.bannerIcon} />
        </View>
        <View style={styles.bannerTexts}>
          <AppText style={styles.strong}>
            {isRevealed ? 'Yay! You unlocked your Reward.' : 'Hurray! You just earned a Reward.'}
          </AppText>
          <AppText style={styles.small}>{isRevealed ? 'Tap to view details' : 'Tap to reveal your reward'}</AppText>
        </View>
        <AppText style={styles.bannerPill}>{isRevealed ? 'View Reward' : 'Reveal Now'}</AppText>
      </LinearGradient>
    </PressableOpacity>
  )
}

const toneColors = { good: Colors.green_new, bad: Colors.error_red, plain: Colors.grey2 }

/** At the top of the detail page */
export function DetailCard({ reward, type, expiry }: LookProps) {
  const { width } = useWindowDimensions()
  const coinName = useCoinName()
  const walletName = useAppState(state => state.walletData?.walletName)
  const coins = useAppState(state => state.bvCoinsValue)
  const status = rewardStatus(reward, type, expiry)
  const isGrey = hasExpiredUnused(reward, type, expiry)
  const price = priceText(reward, type, coinName)
  return (
    <View style={[styles.detail, { width: Math.max(width * 0.58, 215) }]}>
      <View style={styles.lifted}>
        <RewardImage
          reward={reward}
          circle={width / 5}
          isGrey={isGrey}
          isLocked={wholeNumber(type) === REWARD_TYPE.UPCOMING}
        />
      </View>
      {isValidVal(reward.externalBrand) && (
        <AppText style={[styles.brand, isGrey && styles.greyText]}>{reward.externalBrand}</AppText>
      )}
      <AppText style={[styles.detailTitle, isGrey && styles.greyText]}>{reward.title}</AppText>
      {sameId(reward.promo_type, 7) && (
        <View style={styles.freebie}>
          <Image source={Images.free_item_ic} contentFit="contain" style={styles.freebieIcon} />
          <AppText style={styles.freebieText}>FREEBIE</AppText>
        </View>
      )}
      {status ? (
        <AppText style={[styles.status, { color: toneColors[status.tone] }]}>{status.text}</AppText>
      ) : (
        <>
          {price && <AppText style={styles.status}>{price}</AppText>}
          <AppText style={styles.balance}>{currentBalanceText(coins, walletName)}</AppText>
        </>
      )}
    </View>
  )
}

function Price({ reward }: { reward: RewardRecord }) {
  const coinName = useCoinName()
  const hasLargeText = useHasLargeText()
  if (!isValidNumber(reward.wallet_amount)) return null
  return (
    <View style={[styles.price, hasLargeText && styles.wrappedPrice]}>
      <Image source={Images.bv_coins_inner_ic} contentFit="contain" style={styles.coin} />
      <AppText style={styles.amount}>{reward.wallet_amount}</AppText>
      <AppText numberOfLines={2} style={styles.unit}>
        {coinName.toUpperCase()}
      </AppText>
    </View>
  )
}

const Title = ({ reward, isGrey }: { reward: RewardRecord; isGrey?: boolean }) => (
  <AppText numberOfLines={2} style={[styles.title, isGrey && styles.greyText]}>
    {reward.title}
  </AppText>
)

/** A reward that can be bought with coins */
export function AvailableCard({ reward, onPress, swipeRow }: LookProps) {
  return (
    <View style={[styles.card, styles.white, { width: useCardWidth() }]}>
      <PressableOpacity onPress={onPress} style={styles.content}>
        <RewardImage reward={reward} />
        <Title reward={reward} />
        <Price reward={reward} />
      </PressableOpacity>
      {swipeRow}
    </View>
  )
}

/** An owned reward, also after it was used or has expired */
export function OwnCard({ reward, type, expiry, reply, onPress }: LookProps) {
  const isGrey = hasExpiredUnused(reward, type, expiry)
  const code = usableCode(reward, type, expiry, reply)
  const status = rewardStatus(reward, type, expiry)
  const isOpen = isOpenToUse(reward, type, expiry)
  return (
    <View style={[styles.card, { width: useCardWidth() }]}>
      <View style={[styles.inner, styles.white]}>
        <PressableOpacity onPress={onPress} style={styles.content}>
          <RewardImage reward={reward} isGrey={isGrey} />
          <Title reward={reward} isGrey={isGrey} />
        </PressableOpacity>
        {!isOpen && status && (
          <AppText style={[styles.code, { color: toneColors[status.tone], borderColor: toneColors[status.tone] }]}>
            {status.text}
          </AppText>
        )}
        {code && (
          <PressableOpacity accessibilityLabel={`Copy ${code}`} onPress={() => void copyCode(code)}>
            <AppText numberOfLines={2} style={styles.code}>
              {code.toUpperCase()}
            </AppText>
          </PressableOpacity>
        )}
      </View>
      {isOpen && expiry && <AppText style={styles.footer}>{expiry.text}</AppText>}
    </View>
  )
}

/** A reward that needs more coins than the customer has */
export function UpcomingCard({ reward, type, onPress }: LookProps) {
  const price = priceText(reward, type, useCoinName())
  return (
    <View style={[styles.card, { width: useCardWidth() }]}>
      <PressableOpacity onPress={onPress} style={[styles.inner, styles.white, styles.content]}>
        <RewardImage reward={reward} isLocked />
        <Title reward={reward} />
        <Price reward={reward} />
      </PressableOpacity>
      {price && <AppText style={styles.footer}>{price}</AppText>}
    </View>
  )
}

const dashed = { borderWidth: 1, borderStyle: 'dashed', borderColor: Colors.appColor } as const
const styles = StyleSheet.create({
  card: { ...Helpers.elevatedCard, padding: 5, borderRadius: 14, backgroundColor: rewardBackground },
  white: { backgroundColor: Colors.white },
  inner: { flexGrow: 1, padding: 5, gap: 8, borderRadius: 10 },
  content: { flexGrow: 1, gap: 8, paddingBottom: 5 },
  // Space for two lines in every title, so that the prices line up
  title: { minHeight: 38, paddingHorizontal: 5, fontSize: 14, lineHeight: 19, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
  greyText: { color: Colors.text_color_grey },
  // High enough for a coin name of two lines
  price: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 28, paddingLeft: 5 },
  wrappedPrice: { flexWrap: 'wrap' },
  coin: { width: 20, height: 20 },
  amount: { fontSize: 20, fontFamily: FONT_STYLE.INTER_BOLD },
  unit: { flexShrink: 1, marginTop: 4, fontSize: 10, color: Colors.grey2 },
  code: {
    ...dashed,
    paddingVertical: 7,
    paddingHorizontal: 6,
    borderRadius: 8,
    textAlign: 'center',
    fontSize: 13,
    fontFamily: FONT_STYLE.INTER_BOLD,
    color: Colors.appColor,
  },
  footer: { padding: 8, textAlign: 'center', fontSize: 12, fontFamily: FONT_STYLE.INTER_MEDIUM },

  scratch: {
    ...Helpers.elevatedCard,
    flexGrow: 1,
    minHeight: 230,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    padding: 15,
    borderRadius: 14,
  },
  pill: {
    paddingVertical: 4,
    paddingHorizontal: 12,
    borderRadius: 12,
    overflow: 'hidden',
    fontSize: 12,
    fontFamily: FONT_STYLE.INTER_SEMIBOLD,
    color: Colors.black_text,
    backgroundColor: Colors.paleYellow,
  },
  urgent: { color: Colors.white, backgroundColor: Colors.red1 },
  disc: {
    width: 90,
    height: 90,
    borderRadius: 45,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.translucentWhiteNew,
  },
  gift: { width: 54, height: 54 },
  scratchText: { fontSize: 17, fontFamily: FONT_STYLE.INTER_BOLD, color: onBrandColor },

  banner: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12, padding: 12, borderRadius: 16 },
  bannerDisc: {
    width: 50,
    height: 50,
    borderRadius: 25,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.white,
  },
  bannerIcon: { width: 30, height: 30 },
  bannerTexts: { flexGrow: 1, flexShrink: 1, flexBasis: 90, gap: 2 },
  strong: { fontSize: 14, lineHeight: 19, fontFamily: FONT_STYLE.INTER_BOLD },
  small: { fontSize: 12.5, lineHeight: 17, color: Colors.grey2 },
  bannerPill: {
    paddingVertical: 6,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 14,
    borderColor: Colors.appColor,
    fontSize: 12,
    fontFamily: FONT_STYLE.INTER_SEMIBOLD,
    color: Colors.appColor,
  },

  detail: {
    alignItems: 'center',
    gap: 8,
    padding: 14,
    borderRadius: 16,
    // Separates the white card from the white panel below it
    boxShadow: '0 2px 12px rgba(0, 0, 0, 0.18)',
    backgroundColor: Colors.white,
  },
  lifted: { marginTop: -39 },
  brand: { fontSize: 16, textAlign: 'center', fontFamily: FONT_STYLE.INTER_BOLD },
  detailTitle: { fontSize: 15, lineHeight: 20, textAlign: 'center', fontFamily: FONT_STYLE.INTER_MEDIUM },
  freebie: {
    ...dashed,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingVertical: 4,
    paddingHorizontal: 10,
    borderRadius: 8,
    borderStyle: 'dotted',
  },
  freebieIcon: { width: 18, height: 18 },
  freebieText: { fontSize: 12, fontFamily: FONT_STYLE.INTER_BOLD, color: Colors.appColor },
  status: { fontSize: 13, textAlign: 'center', fontFamily: FONT_STYLE.INTER_SEMIBOLD, color: Colors.grey2 },
  balance: {
    alignSelf: 'stretch',
    paddingVertical: 7,
    paddingHorizontal: 8,
    borderRadius: 8,
    textAlign: 'center',
    fontSize: 11.5,
    overflow: 'hidden',
    backgroundColor: rewardBackground,
  },
})
