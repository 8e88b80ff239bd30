import type { Loose, PlatformReply } from '../../records/readers'
import { API_CALL_TYPE, GET_REMOVE_WALLET_API } from '../api/ApiUrls'
import { makeApiCall } from '../api/makeApiCall'
import { changeOrder } from '../api/replyGuards'
import { getUserData } from '../storage/storageHelpers'

type OrderRef = { businessId: Loose; orderId: Loose }

/** Takes the coins off an order that isn't placed yet. The answer can be a refusal. */
export const removeWallet = (
  { businessId, orderId }: OrderRef,
  onReply: (reply: PlatformReply) => void,
  onFailure: () => void,
) =>
  changeOrder(async () => {
    const { contactMappingId, token, id, phone } = (await getUserData()) ?? {}
    const address = GET_REMOVE_WALLET_API(businessId, contactMappingId, token, orderId, id, phone)
    await makeApiCall(API_CALL_TYPE.GET_CALL, address, onReply, onFailure)
  })
