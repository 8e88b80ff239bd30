import type { Loose, ServerReply } from '../../records/readers'
import { GET_REMOVE_WALLET_API } from '../api/ApiUrls'
import { fetchReply } from '../api/fetchReply'
import { queueOrderChange } from '../api/replyGuards'
import { getUserData } from '../storage/storageHelpers'

type OrderRef = { businessId: Loose; orderId: Loose }

/** Takes the coins off an order that isn't placed yet. The answer can be a refusal, and none comes back when it was lost. */
export async function removeWallet({ businessId, orderId }: OrderRef): Promise<ServerReply | undefined> {
  let reply: ServerReply | undefined
  await queueOrderChange(async () => {
    const { contactMappingId, token, id, phone } = (await getUserData()) ?? {}
    reply = await fetchReply(GET_REMOVE_WALLET_API(businessId, contactMappingId, token, orderId, id, phone))
  })
  return reply
}
