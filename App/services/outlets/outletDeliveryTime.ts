import type { StoreData } from '../../records/outlet'
import type { Loose } from '../../records/readers'
import { isValidNumber, isValidVal } from '../texts/commonUtils'

type Times = Pick<StoreData, 'min_delivery_time' | 'max_delivery_time' | 'delivery_time' | 'onlineDeliveryTime'>

/** How long a delivery takes, as "30-45 mins"; empty when the outlet doesn't say. Only plain minutes get the unit. */
export function outletDeliveryTime(outlet: Times, unit: string): string {
  const range = [outlet.min_delivery_time, outlet.max_delivery_time].filter(isValidNumber).map(String)
  if (range.length > 0) return `${[...new Set(range)].join('-')} ${unit}`
  const text = inHours(outlet.delivery_time)
  if (isValidVal(text) && text !== '0 mins') return text
  return isValidNumber(outlet.onlineDeliveryTime) ? `${outlet.onlineDeliveryTime} ${unit}` : ''
}

/** "90 mins" as "1.5 Hours"; up to an hour the text stays. */
function inHours(text: Loose): string {
  const minutes = parseInt(String(text), 10)
  return minutes > 60 ? `${minutes / 60} Hours` : String(text ?? '')
}
