import { PLIMSEY_PHN } from '../../config/brand'
import type { LegacyDeal, MerchantDetailReply } from '../../records/legacy'
import { isAmount, type Loose } from '../../records/readers'

type DealType = '' | 'gift_vouchers' | 'flatDiscount' | 'salonSpa'

/** The pager shows these deals together. */
export function dealsOf(merchant: MerchantDetailReply, type: string = ''): LegacyDeal[] {
  const { buffets = [], gift_vouchers = [], flat_discount = [], salon_deal = [], spa_deal = [] } = merchant
  if (type === 'salonSpa') return [...spa_deal, ...salon_deal]
  if (type === 'flatDiscount') return flat_discount
  if (type === 'gift_vouchers') return gift_vouchers
  return type === '' ? buffets : []
}

/** Returns all deals of a merchant in their order on the page, each with its position in the pager. */
export function allDeals(merchant: MerchantDetailReply): LegacyDeal[] {
  const types: DealType[] = ['', 'gift_vouchers', 'flatDiscount', 'salonSpa']
  return types.flatMap(dealType => {
    const deals = dealsOf(merchant, dealType).map((deal, position) => ({ ...deal, dealType, position }))
    // The page lists salon deals first, the pager spa deals.
    const first = dealType === 'salonSpa' ? (merchant.spa_deal?.length ?? 0) : 0
    return [...deals.slice(first), ...deals.slice(0, first)]
  })
}

export const isReduced = ({ sp, mrp }: LegacyDeal) => isAmount(mrp) && String(sp) !== String(mrp)

/** Our own company sells vouchers, buffets and discounts, so customers call it and not the merchant. */
export function phoneOf(sellsVouchers: boolean, mobileNo?: Loose): string {
  return sellsVouchers || !mobileNo ? PLIMSEY_PHN : String(mobileNo)
}

/** One flag for each day of the week, beginning with Sunday */
export function validDays(text = ''): boolean[] {
  const days = text.split(',').map(day => Number.parseInt(day, 10))
  return [1, 2, 3, 4, 5, 6, 7].map(day => days.includes(day))
}
