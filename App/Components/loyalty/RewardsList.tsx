import { useNavigation } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { UPDATE_WALLET_FEED } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import { isOn, type Loose } from '../../records/readers'
import type { RewardRecord } from '../../records/reward'
import type { RewardReply } from '../../services/loyalty/rewardCollection'
import { ResultBottomSheet } from '../sheets/ResultBottomSheet'
import { type OpenReward, RewardCard } from './RewardCard'
import { RewardDetailModal } from './RewardDetailModal'
import { REWARD_TYPE } from './rewardLook'
import type { RewardCallbacks } from './useCollecting'

type RewardsListProps = {
  /** "rewards_tab" shows a row of two, "all_rewards" two columns, "track_order" the reward of an order. */
  source: 'rewards_tab' | 'all_rewards' | 'track_order'
  data: RewardRecord[]
  type?: Loose
  isScratchable?: boolean
  /** Reloads the lists after coins or rewards have changed. */
  refreshRewardsCallback?: () => void
  orderId?: Loose
  /** The reply to revealing the reward of the order */
  purchaseData?: RewardReply
  getPurchaseDataCallback?: (reply: RewardReply) => void
}

/** Shows reward cards, and the detail page of the pressed one. */
export function RewardsList(props: RewardsListProps) {
  const { source, data, type, isScratchable, refreshRewardsCallback, purchaseData } = props
  const [opened, setOpened] = useState<OpenReward | null>(null)
  const [refusal, setRefusal] = useState('')
  const { isFocused } = useNavigation()
  const isMounted = useRef(true)
  const isPageOpen = useRef(false)
  isPageOpen.current = opened !== null
  useEffect(() => {
    isMounted.current = true
    return () => void (isMounted.current = false)
  }, [])

  // The opened reward belongs to a list, so the lists are reloaded only after its page was closed.
  function refreshIfChanged() {
    if (!getAppState().refreshWalletFeed || !refreshRewardsCallback) return
    dispatchAction({ type: UPDATE_WALLET_FEED, refreshWalletFeed: false })
    refreshRewardsCallback()
  }
  function close() {
    setOpened(null)
    refreshIfChanged()
  }
  /** Shows the result if this screen is still focused. Otherwise it only reloads the lists. */
  function finish(showResult?: () => void) {
    dispatchAction({ type: UPDATE_WALLET_FEED, refreshWalletFeed: true })
    const isInFront = isMounted.current && isFocused()
    if (showResult && isInFront) showResult()
    else if (!isInFront || !isPageOpen.current) refreshIfChanged()
  }
  function closeRefusal() {
    setRefusal('')
    if (!opened) refreshIfChanged()
  }
  const collection: RewardCallbacks = {
    onCollected: reward => finish(() => setOpened({ reward, type: REWARD_TYPE.OWN, hasConfetti: true })),
    onRevealed: finish,
    // The coins may be spent although the reply was a refusal.
    onRefused: text => finish(() => setRefusal(text)),
  }

  function press(reward: RewardRecord) {
    const isHidden = source === 'track_order' ? !purchaseData?.promo_code && !isOn(reward.scratch) : isScratchable
    setOpened({ reward, type: type ?? REWARD_TYPE.OWN, isScratchable: isHidden })
  }
  return (
    <View style={source !== 'track_order' && styles.cards}>
      {data.map((reward, index) => (
        <RewardCard
          key={String(reward._id ?? reward.id ?? index)}
          data={reward}
          type={type}
          source={source}
          isScratchable={isScratchable}
          purchaseResponse={purchaseData}
          handleItemPress={() => press(reward)}
          collection={collection}
        />
      ))}
      {opened && (
        <RewardDetailModal
          {...opened}
          orderId={props.orderId}
          purchaseResponse={purchaseData}
          getPurchaseDataCallback={props.getPurchaseDataCallback}
          onClose={close}
          collection={collection}
        />
      )}
      <ResultBottomSheet
        showSheet={refusal !== ''}
        data={refusal ? { status: 0, msg: refusal } : null}
        onClose={closeRefusal}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, paddingHorizontal: 15 },
})
