import { decimal, type Loose, sameId } from '../../records/readers'
import { GET_REMOVE_WALLET_API } from '../api/ApiUrls'
import { fetchReply } from '../api/fetchReply'
import { getUserData } from '../storage/storageHelpers'
import { editOrder } from './cartSync'

type OrderRef = { businessId: Loose; orderId: Loose }

/** Removes the coins from an order that isn't placed yet. The reply can be a refusal. */
export const removeWallet = ({ businessId, orderId }: OrderRef) =>
  editOrder(
    async () => {
      const { contactMappingId, token, id, phone } = (await getUserData()) ?? {}
      return fetchReply(GET_REMOVE_WALLET_API(businessId, contactMappingId, token, orderId, id, phone))
    },
    order => sameId(order.orderId, orderId) && !decimal(order.wallet_amount),
  )
