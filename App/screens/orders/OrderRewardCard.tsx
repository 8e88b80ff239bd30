import { useEffect, useRef, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { RewardsList } from '../../Components/loyalty/RewardsList'
import { AnimationView } from '../../platform/AnimationView'
import type { OrderRecord } from '../../records/order'
import { sameId } from '../../records/readers'
import type { OrderRewardReply, RewardRecord } from '../../records/reward'
import type { RewardReply } from '../../services/loyalty/rewardCollection'
import { loadOrderReward, rewardIn } from '../../services/orders/orderReward'
import { isRejectedOrCancelled } from '../../services/orders/orderSteps'
import { getLottieShownOrder, setLottieShownOrder } from '../../services/storage/storedLists'
import { Colors } from '../../theme/Colors'
import { Images } from '../../theme/Images'

type OrderRewardCardProps = {
  order: OrderRecord
  /** The reply that was loaded during the animation after the payment */
  rewardResponse?: OrderRewardReply
}

/** Shows the reward that the order has earned. Until there is one, each update of the order requests it again. */
export function OrderRewardCard({ order, rewardResponse }: OrderRewardCardProps) {
  const { width } = useWindowDimensions()
  const [reward, setReward] = useState<RewardRecord>()
  const [isPlaying, setIsPlaying] = useState(false)
  const [revealed, setRevealed] = useState<RewardReply>()
  const isMounted = useRef(true)
  const isRequesting = useRef(false)
  const { orderId } = order

  async function load() {
    isRequesting.current = true
    const found = rewardIn(rewardResponse) ?? rewardIn(await loadOrderReward(order))
    const ordersWithAnimation = await getLottieShownOrder()
    isRequesting.current = false
    if (!found || !isMounted.current) return
    if (!ordersWithAnimation.some(entry => sameId(entry.orderId, orderId))) {
      void setLottieShownOrder({ orderId, lottieShown: true })
      setIsPlaying(true)
    }
    setReward(found)
  }
  useEffect(() => {
    if (!reward && !isRequesting.current) void load()
    // eslint-disable-next-line react-hooks/exhaustive-deps -- after each update of the order
  }, [order])
  useEffect(() => {
    isMounted.current = true
    return () => void (isMounted.current = false)
  }, [])

  // A rejected or cancelled order loses its reward.
  if (!reward || isRejectedOrCancelled(order)) return null
  if (isPlaying)
    return (
      // As high as the reward that takes its place
      <View style={[styles.box, { height: ((width - 32) * 68) / 315 }]}>
        <AnimationView
          source={Images.reward_unlocked_lottie}
          onEnd={() => setIsPlaying(false)}
          style={styles.animation}
        />
      </View>
    )
  return (
    <RewardsList
      source="track_order"
      data={[reward]}
      orderId={orderId}
      purchaseData={revealed}
      getPurchaseDataCallback={setRevealed}
    />
  )
}

const styles = StyleSheet.create({
  box: { borderRadius: 16, overflow: 'hidden', backgroundColor: Colors.appColorFade },
  animation: { position: 'absolute', top: -20, bottom: -20, left: 0, right: 0 },
})
