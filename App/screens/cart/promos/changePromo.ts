import { getAppState } from '../../../core/AppContext'
import type { Loose, ServerReply } from '../../../records/readers'
import { GET_APPLY_PROMO_API } from '../../../services/api/ApiUrls'
import { fetchReply } from '../../../services/api/fetchReply'
import { editOrder } from '../../../services/cart/cartSync'
import { getUserData } from '../../../services/storage/storageHelpers'
import { isValidVal } from '../../../services/texts/commonUtils'
import { forgetPromo } from '../order/cartNotices'

type PromoReply = ServerReply & { value?: Loose; discount_type?: Loose }

/** Applies a promo code to the order ("1") or removes it ("0"). */
export const changePromo = (action: '0' | '1', orderId: Loose, code = '') =>
  editOrder(
    async () => {
      const { currentStoreData: outlet } = getAppState()
      const { contactId, contactMappingId, token } = (await getUserData()) ?? {}
      const outletId = outlet ? outlet.id : ''
      const promoCode = encodeURIComponent(code)
      // Not earlier: replies to other changes would bring it back.
      if (action === '0') forgetPromo()
      return fetchReply<PromoReply>(
        GET_APPLY_PROMO_API(action, contactId, contactMappingId, outletId, token, orderId, promoCode),
      )
    },
    order => (action === '1' ? order.code?.toLowerCase() === code.trim().toLowerCase() : !isValidVal(order.code)),
  )
