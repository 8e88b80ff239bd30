import type { Loose, PlatformReply } from '../../records/readers'
import { GET_REMOVE_WALLET_API } from '../api/ApiUrls'
import { askPatiently } from '../api/ask'
import { changeOrder } from '../api/replyGuards'
import { getUserData } from '../storage/storageHelpers'

type OrderRef = { businessId: Loose; orderId: Loose }

/** Takes the coins off an order that isn't placed yet. The answer can be a refusal, and none comes back when it was lost. */
export async function removeWallet({ businessId, orderId }: OrderRef): Promise<PlatformReply | undefined> {
  let reply: PlatformReply | undefined
  await changeOrder(async () => {
    const { contactMappingId, token, id, phone } = (await getUserData()) ?? {}
    reply = await askPatiently(GET_REMOVE_WALLET_API(businessId, contactMappingId, token, orderId, id, phone))
  })
  return reply
}
