import { BusinessData } from '../../config/brand'
import { buildSetting } from '../../config/buildSettings'
import { Config } from '../../config/serviceUrls'
import { getAppState } from '../../core/AppContext'
import type { UserData } from '../../records/user'
import { isUrlOf } from '../../services/api/isUrlOf'

/** URLs can come from push messages and banners. Only these pages may get the customer's data. */
function isOwnPage(url: string): boolean {
  const origins = buildSetting('CUSTOMER_PAGE_ORIGINS') ?? `${Config.API_URL},${Config.BASE_DEEP_LINK}`
  const servers = origins.split(',').map(origin => origin.trim())
  return isUrlOf(servers, url)
}

export function rewardsUrl(url: string, user: UserData | null): string {
  if (!user || !isOwnPage(url)) return url
  const { currentStoreData: outlet } = getAppState()
  const fields = {
    business_id: outlet ? outlet.id : '',
    contactMappingId: user.contactMappingId,
    parent_business_id: BusinessData.PARENT_ID,
    mobile_number: user.phone,
    contact_id: user.contactId,
    token: user.token,
  }
  const query = Object.entries(fields).map(([name, value]) => `${name}=${encodeURIComponent(value ?? '')}`)
  return `${url}?${query.join('&')}`
}
