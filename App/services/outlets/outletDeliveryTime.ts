import type { StoreData } from '../../records/outlet'
import type { Loose } from '../../records/readers'
import { isValidNumber, isValidVal } from '../texts/commonUtils'

type Times = Pick<StoreData, 'min_delivery_time' | 'max_delivery_time' | 'delivery_time' | 'onlineDeliveryTime'>

/**
 * Returns the delivery time as "30-45 mins", or empty text if the outlet has none. The unit is added only to plain
 * numbers.
 */
export function outletDeliveryTime(outlet: Times, unit: string): string {
  const range = [outlet.min_delivery_time, outlet.max_delivery_time].filter(isValidNumber).map(String)
  if (range.length > 0) return `${[...new Set(range)].join('-')} ${unit}`
  const text = inHours(outlet.delivery_time)
  if (isValidVal(text) && text !== '0 mins') return text
  return isValidNumber(outlet.onlineDeliveryTime) ? `${outlet.onlineDeliveryTime} ${unit}` : ''
}

/** Returns "1.5 Hours" for "90 mins". Up to an hour, the text stays as it is. */
function inHours(text: Loose): string {
  const minutes = parseInt(String(text), 10)
  return minutes > 60 ? `${minutes / 60} Hours` : String(text ?? '')
}
