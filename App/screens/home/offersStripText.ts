import { rupeeSymbol } from '../../config/brand'
import { showLowestPriceGuaranteed } from '../../config/flags'

/** Free delivery is not advertised if it requires more rupees than this. */
const MAX_ADVERTISED_AMOUNT = 2000

/**
 * Returns the two lines that invite customers to add a first item. `freeFrom` is the amount for free delivery, or 0.
 */
export function offersStripText(
  freeFrom: number,
  offerCount: number,
  lowestPrices = showLowestPriceGuaranteed,
): [title: string, text: string] {
  const isFree = freeFrom > 0 && freeFrom <= MAX_ADVERTISED_AMOUNT
  const offers = offerCount > 0 && `${offerCount} new ${offerCount > 1 ? 'offers' : 'offer'}`
  const text = isFree
    ? `Add items worth ${rupeeSymbol}${freeFrom} to get FREE delivery`
    : 'Add items to your cart to avail them'
  if (lowestPrices) {
    const more = isFree ? 'Free Delivery' : offers
    return [more ? `Lowest Prices Guaranteed & ${more}` : 'Lowest Prices Guaranteed', text]
  }
  if (!offers) return ['Free Delivery Available', text]
  return [`${isFree ? 'Free Delivery & ' : ''}${offers} available`, text]
}
