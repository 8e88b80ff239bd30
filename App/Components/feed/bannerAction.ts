import type { BannerTarget } from '../../records/feed'
import { type Loose, wholeNumber } from '../../records/readers'
import { isURL, isValidNumber, isValidVal } from '../../services/texts/commonUtils'
import type { BannerKind } from './bannerSizes'

export type BannerAction =
  | 'nothing'
  | 'menu'
  | 'section'
  | 'link'
  | 'outsideLink'
  | 'call'
  | 'promoSheet'
  | 'wallet'
  | 'packs'
  | 'referEarn'
  | 'rewardsPage'
  | 'accountMenu'

export type PressedBanner = {
  /** The feed's row, or the pressed banner of its list */
  record: BannerTarget
  type?: BannerKind
  /** The promo code next to the banner. A press shows it in a sheet if `record` has no other action. */
  promo?: string | null
}

/** Returns what a press on a banner does. The server's codes overlap, so the order of the checks matters. */
export function bannerAction({ record, type, promo }: PressedBanner, offersReferral: boolean): BannerAction {
  const actionType = Number(record.action_type)
  const target = record.action_value
  const hasTarget = isValidVal(target)
  const bannerType = isValidVal(record.bannerType) ? Number(record.bannerType) : undefined

  if (actionType === 6) return subAction(record)
  if (type === 'video' || type === 'lottie') return !hasTarget || isURL(String(target)) ? 'menu' : 'nothing'
  if (actionType === 68) return 'packs'
  if (bannerType === 2 || (bannerType === undefined && actionType === 2 && hasTarget)) return 'link'
  if (actionType === 1 && isValidVal(record.promo)) return 'promoSheet'
  if (actionType === 2 && bannerType === 1) return 'nothing'
  if (sectionActionTypes.has(actionType) && hasTarget && (bannerType === undefined || bannerType === 1))
    return 'section'
  if (actionType === 48 || actionType === 46) return 'menu'
  if (actionType === 18 && hasTarget) return 'call'
  if (actionType === 26) return offersReferral ? 'referEarn' : 'nothing'
  if (actionType === 44 && hasTarget) return 'outsideLink'
  if (actionType === 64 && hasTarget) return 'rewardsPage'
  return isValidVal(promo) ? 'promoSheet' : 'nothing'
}

const sectionActionTypes = new Set([1, 3, 5, 51, 8])

function subAction({ sub_action_type, promo, action_value }: BannerTarget): BannerAction {
  if (!isValidNumber(sub_action_type)) return 'menu'
  const code = wholeNumber(sub_action_type)
  if (code === 1) return isValidVal(promo) ? 'promoSheet' : 'nothing'
  if (code === 3) return isValidVal(action_value) ? 'section' : 'menu'
  return subActions.get(code) ?? 'nothing'
}

const subActions = new Map<number, BannerAction>([
  [4, 'link'],
  [5, 'wallet'],
  [6, 'referEarn'],
  [7, 'packs'],
  [8, 'accountMenu'],
])

/** The server names a section by its id or by its slug. */
export const sectionTarget = (target: Loose) =>
  isValidNumber(target) ? { sectionId: target, slug: null } : { sectionId: null, slug: target }
