import { BusinessData } from '../../config/brand'
import { isValidVal } from '../../services/texts/commonUtils'

/** Contains a link only if the outlet has a page to share. */
export function invitation(code: string, shareLink?: string) {
  const text = `Hey checkout this amazing ${BusinessData.DISPLAY_NAME} app. Order online and use my referral code ${code} to get discounts.`
  const url = isValidVal(shareLink) ? `${shareLink}?referral=${code}` : undefined
  return { title: 'Share Us', message: url ? `${text}\n${url}` : text, url }
}
