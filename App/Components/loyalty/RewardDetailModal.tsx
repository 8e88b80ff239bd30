import { useEffect, useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { FONT_STYLE } from '../../config/brand'
import { AnimationView } from '../../platform/AnimationView'
import { copyText } from '../../platform/clipboard'
import { openUrl } from '../../platform/outsideLinks'
import { phoneOs } from '../../platform/phoneOs'
import { showToast } from '../../platform/toasts'
import { type Loose, wholeNumber } from '../../records/readers'
import { stillCurrent } from '../../services/api/replyGuards'
import { type RewardReply, revealReward } from '../../services/loyalty/rewardCollection'
import { useExpiryText } from '../../services/loyalty/useExpiryText'
import { openMenu } from '../../services/menu/openMenu'
import { isValidNumber, isValidVal } from '../../services/texts/commonUtils'
import { useBusy } from '../../services/timing/useBusy'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'
import { AppText, Heading } from '../AppText'
import { CloseButton } from '../buttons/CloseButton'
import { CtaButton } from '../buttons/CtaButton'
import { HtmlText } from '../HtmlText'
import { Icon } from '../Icon'
import { PressableOpacity } from '../PressableOpacity'
import { BottomSheet, type BottomSheetHandle } from '../sheets/BottomSheet'
import { type OpenReward, RewardCard } from './RewardCard'
import { copyCode } from './RewardCardLooks'
import { isOpenToUse, REWARD_TYPE, runsOut, usableCode } from './rewardLook'
import { SwipeToCollect } from './SwipeToCollect'
import { type RewardCallbacks, useCollecting } from './useCollecting'

type RewardDetailModalProps = OpenReward & {
  orderId?: Loose
  purchaseResponse?: RewardReply
  /** Gets the reply to revealing a reward, in a host that has no lists to reload. */
  getPurchaseDataCallback?: (reply: RewardReply) => void
  onClose: () => void
  collection: RewardCallbacks
}

/** Shows a reward with its code and terms, and lets the customer collect or use it. */
export function RewardDetailModal(props: RewardDetailModalProps) {
  const { reward, type, purchaseResponse, onClose, collection } = props
  const { width, height } = useWindowDimensions()
  const sheet = useRef<BottomSheetHandle>(null)
  useEffect(() => sheet.current?.open(), [])
  const [isCelebrating, setIsCelebrating] = useState(false)
  const { reply, isHidden, isBusy, reveal } = useReveal(props, () => setIsCelebrating(true))
  useEffect(() => {
    if (props.hasConfetti) setIsCelebrating(true)
  }, [props.hasConfetti])
  const expiry = useExpiryText(runsOut(type) ? reward.expires_at : undefined, 'Expires in')
  const { isLoading, collect } = useCollecting(collection)

  const knownReply = reply ?? purchaseResponse
  const code = usableCode(reward, type, expiry, knownReply)
  const close = () => sheet.current?.close()
  const card = (
    <RewardCard
      data={reward}
      type={type}
      isDetailView
      isScratchable={isHidden}
      isBusy={isBusy}
      purchaseResponse={knownReply}
      handleItemPress={reveal}
    />
  )
  return (
    <BottomSheet
      ref={sheet}
      height={height}
      duration={250}
      onClose={onClose}
      customStyles={dark}
      containerStyles={{ height }}
    >
      <Pressable role="button" accessibilityLabel="Hide reward" style={StyleSheet.absoluteFill} onPress={close} />
      {isHidden ? (
        <View style={styles.centred}>{card}</View>
      ) : (
        <View style={styles.bottom}>
          <View style={styles.card}>{card}</View>
          <View style={styles.panel}>
            <View style={styles.header}>
              <Heading style={styles.heading}>Reward Details</Heading>
              <CloseButton onPress={close} />
            </View>
            <ScrollView style={{ maxHeight: height * 0.36 }} contentContainerStyle={styles.body}>
              <AppText style={styles.text}>{reward.description || reward.title}</AppText>
              {code && <CodeRow code={code} />}
              {isValidVal(reward.tc) && (
                <View style={styles.terms}>
                  <AppText style={styles.termsTitle}>Terms and Conditions</AppText>
                  <HtmlText html={`<div>${reward.tc}</div>`} style={styles.termsText} />
                </View>
              )}
            </ScrollView>
            {isOpenToUse(reward, type, expiry) && (
              <View style={styles.action}>
                {wholeNumber(type) === REWARD_TYPE.AVAILABLE ? (
                  <SwipeToCollect
                    layoutWidth={width - 30}
                    isLarge
                    swipeSuccessThreshold={phoneOs() === 'ios' ? 80 : 100}
                    isLoading={isLoading}
                    onSwipeSuccess={() => void collect(reward)}
                  />
                ) : (
                  <UseButton {...props} code={code} />
                )}
              </View>
            )}
          </View>
        </View>
      )}
      {isCelebrating && (
        <AnimationView
          source={Images.confetti_success}
          cover
          onEnd={() => setIsCelebrating(false)}
          style={styles.confetti}
        />
      )}
    </BottomSheet>
  )
}

/** Reveals a reward once. After a refusal, the customer can try again. */
function useReveal(props: RewardDetailModalProps, onRevealed: () => void) {
  const { reward, orderId, isScratchable, getPurchaseDataCallback, collection } = props
  const [reply, setReply] = useState<RewardReply>()
  const [isHidden, setIsHidden] = useState(Boolean(isScratchable))
  const { isBusy, runIfIdle } = useBusy()

  async function requestReveal() {
    const isCurrent = stillCurrent()
    const { given, refusal } = await revealReward(reward, orderId)
    if (!isCurrent()) return
    if (!given) return collection.onRefused(refusal)
    setReply(given)
    setIsHidden(false)
    if (getPurchaseDataCallback) getPurchaseDataCallback(given)
    else collection.onRevealed()
    onRevealed()
  }
  return { reply, isHidden, isBusy, reveal: () => void (isHidden && runIfIdle(requestReveal)) }
}

function CodeRow({ code }: { code: string }) {
  const copy = () => void copyCode(code)
  return (
    <PressableOpacity accessibilityLabel={`Copy ${code}`} onPress={copy} style={styles.codeRow}>
      <AppText style={styles.code}>{code}</AppText>
      <View style={styles.copy}>
        <Icon name="copy" size={16} color={Colors.appColor} />
        <AppText style={styles.copyText}>COPY</AppText>
      </View>
    </PressableOpacity>
  )
}

/** Copies the code and opens the partner's page or the menu. For an upcoming reward, it only names the price. */
function UseButton({ reward, type, code, onClose }: RewardDetailModalProps & { code?: string }) {
  const { wallet_amount, externalBrand, externalURL } = reward
  if (wholeNumber(type) === REWARD_TYPE.UPCOMING)
    return isValidNumber(wallet_amount) ? (
      <CtaButton type="disable" text={`Unlocks at ${wallet_amount} points`} />
    ) : null

  async function copyAndContinue() {
    if (code && (await copyText(code))) showToast(`Coupon Code ${code} Copied!`)
    onClose()
    if (isValidVal(externalURL)) void openUrl(externalURL!)
    else openMenu()
  }
  const text = isValidVal(externalBrand) ? `Visit ${externalBrand} to claim` : 'Copy and Continue'
  return <CtaButton text={text} onClick={() => void copyAndContinue()} />
}

const dark = { wrapper: { backgroundColor: 'rgba(0, 0, 0, 0.7)' } }
const OVERLAP = 34
const styles = StyleSheet.create({
  centred: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  bottom: { flex: 1, justifyContent: 'flex-end', pointerEvents: 'box-none' },
  card: { zIndex: 1, alignItems: 'center', marginBottom: -OVERLAP, pointerEvents: 'box-none' },
  panel: {
    paddingTop: OVERLAP,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: Colors.white,
  },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: 15 },
  heading: { fontSize: 17, fontFamily: FONT_STYLE.INTER_BOLD },
  body: { gap: 14, paddingHorizontal: 15, paddingBottom: 20 },
  text: { fontSize: 14, lineHeight: 20 },
  codeRow: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  code: {
    flex: 1,
    padding: 10,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 10,
    borderColor: Colors.appColor,
    textAlign: 'center',
    fontSize: 16,
    letterSpacing: 1,
    fontFamily: FONT_STYLE.INTER_BOLD,
  },
  copy: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  copyText: {
    fontSize: 13,
    fontFamily: FONT_STYLE.INTER_BOLD,
    color: Colors.appColor,
    textDecorationLine: 'underline',
  },
  terms: { gap: 8, paddingTop: 14, borderTopWidth: 1, borderTopColor: Colors.separator_color },
  termsTitle: { fontSize: 14, fontFamily: FONT_STYLE.INTER_SEMIBOLD },
  termsText: { fontSize: 12, color: Colors.grey2 },
  action: { paddingHorizontal: 15, paddingTop: 10, paddingBottom: 25 },
  confetti: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
})
