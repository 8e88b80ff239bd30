import { BusinessData } from '../../config/brand'
import { isOn, type Loose } from '../../records/readers'
import type { OrderRewardReply, RewardRecord } from '../../records/reward'
import { API_CALL_TYPE, GET_ORDER_REWARD_API } from '../api/ApiUrls'
import { makeApiCall } from '../api/makeApiCall'
import { getUserData } from '../storage/storageHelpers'
import { isValidVal } from '../texts/commonUtils'

/** What an order has earned beside its coins; many earn nothing. */
export async function loadOrderReward(order: {
  businessId?: Loose
  orderId?: Loose
}): Promise<OrderRewardReply | undefined> {
  const user = await getUserData()
  const form = new FormData()
  form.append('businessId', String(order.businessId ?? ''))
  form.append('contactMappingId', String(user?.contactMappingId ?? ''))
  form.append('orderId', String(order.orderId ?? ''))
  form.append('parentBusinessId', BusinessData.PARENT_ID)
  let reply: OrderRewardReply | undefined
  const keep = (answer: OrderRewardReply) => void (reply = answer)
  await makeApiCall(API_CALL_TYPE.POST_CALL, GET_ORDER_REWARD_API(), keep, () => {}, form)
  return reply
}

/** The reward of an answer, if it brings one */
export const rewardIn = (reply?: OrderRewardReply): RewardRecord | undefined =>
  isOn(reply?.status) && isValidVal(reply?.reward?._id) ? reply?.reward : undefined
