/*
 * Asks the server which reward an order has earned, and picks the reward out of the reply. The two
 * steps are separate, so a caller can keep the whole reply and pass it to `rewardIn` later.
 */
import { BusinessData } from '../../config/brand'
import { isOn, type Loose } from '../../records/readers'
import type { OrderRewardReply, RewardRecord } from '../../records/reward'
import { GET_ORDER_REWARD_API } from '../api/ApiUrls'
import { fetchReply, toFormData } from '../api/fetchReply'
import { getUserData } from '../storage/storageHelpers'
import { isValidVal } from '../texts/commonUtils'

/** Many orders earn no reward. */
export async function loadOrderReward(order: {
  businessId?: Loose
  orderId?: Loose
}): Promise<OrderRewardReply | undefined> {
  const user = await getUserData()
  const form = toFormData({
    businessId: order.businessId,
    contactMappingId: user?.contactMappingId,
    orderId: order.orderId,
    parentBusinessId: BusinessData.PARENT_ID,
  })
  return fetchReply<OrderRewardReply>(GET_ORDER_REWARD_API(), form)
}

/**
 * Needs both a status that is on and a reward with a valid id. Without a reply, as after a failed
 * request, the result is undefined too.
 */
export const rewardIn = (reply?: OrderRewardReply): RewardRecord | undefined =>
  isOn(reply?.status) && isValidVal(reply?.reward?._id) ? reply?.reward : undefined
