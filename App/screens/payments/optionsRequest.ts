import { BusinessData } from '../../config/brand'
import type { PaymentOptionsResponse } from '../../records/payment'
import { sameId } from '../../records/readers'
import { GET_VUZEZU_LOCKER_PAYMENT_OPTIONS_API } from '../../services/api/ApiUrls'
import { fetchReply, toFormData } from '../../services/api/fetchReply'
import { isUpiAppInstalled } from '../../services/payments/upiApps'
import { getUserData } from '../../services/storage/storageHelpers'
import {
  CATEGORY,
  type InstalledUpiApp,
  markBankDowntime,
  markSavedUpiDowntime,
  offeredUpiApps,
} from './paymentOptions'
import type { Payment } from './paymentState'

export async function fetchOptions({ request, outlet }: Payment): Promise<PaymentOptionsResponse | undefined> {
  if (!request.vuzezuLocker) return fetchReply<PaymentOptionsResponse>(request.url)
  const user = await getUserData()
  const form = toFormData({
    businessId: outlet.id,
    parentBusinessId: BusinessData.PARENT_ID,
    orderId: request.cartObj.orderId,
    contactMappingId: user?.contactMappingId,
  })
  return fetchReply<PaymentOptionsResponse>(GET_VUZEZU_LOCKER_PAYMENT_OPTIONS_API(), form)
}

export async function showOptions(payment: Payment, reply: PaymentOptionsResponse) {
  const methods = reply.downtime?.methods ?? []
  const categories = markBankDowntime(reply.payment_options ?? [], methods)
  const savedIds = (reply.user_po ?? []).filter(({ category }) => sameId(category, CATEGORY.UPI))
  payment.set({ options: reply, categories, savedIds: markSavedUpiDowntime(savedIds, methods) })
  const upiApps = await findInstalled(offeredUpiApps(categories, methods))
  if (payment.isOpen) payment.set({ upiApps })
}

async function findInstalled(apps: InstalledUpiApp[]): Promise<InstalledUpiApp[]> {
  const isInstalled = await Promise.all(apps.map(isUpiAppInstalled))
  return apps.filter((_, index) => isInstalled[index])
}
