import { BusinessData } from '../../config/brand'
import { buildSetting } from '../../config/buildSettings'
import { Config } from '../../config/serviceUrls'
import { getAppState } from '../../core/AppContext'
import type { UserData } from '../../records/user'

const originOf = (url: string) => {
  try {
    return new URL(url).origin
  } catch {
    return ''
  }
}

/** Only these pages learn who the customer is: the address can come from a message or a banner. */
function isTrusted(url: string): boolean {
  const trustedOrigins = buildSetting('CUSTOMER_PAGE_ORIGINS') ?? `${Config.API_URL},${Config.BASE_DEEP_LINK}`
  const origin = originOf(url)
  return origin !== '' && trustedOrigins.split(',').some(trusted => originOf(trusted.trim()) === origin)
}

export function rewardsUrl(url: string, user: UserData | null): string {
  if (!user || !isTrusted(url)) return url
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
