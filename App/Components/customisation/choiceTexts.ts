import type { StoreData } from '../../records/outlet'
import { wholeNumber } from '../../records/readers'
import { convert24To12 } from '../../services/texts/dateHelpers'

/** The description, unless it only repeats the name. */
export const ownDescription = ({ itemName, description }: { itemName?: string; description?: string }) =>
  description?.toLowerCase() === itemName?.toLowerCase() ? undefined : description || undefined

const FOLDED_LENGTH = 22
export const foldedDescription = (description: string) => `${description.slice(0, FOLDED_LENGTH)}... `

/** When a closed outlet takes orders again. */
export function nextOpeningText(outlet: Pick<StoreData, 'onlineOrdersStartHours' | 'onlineOrdersStartMins'>): string {
  const { onlineOrdersStartHours: hour, onlineOrdersStartMins: minute } = outlet
  if (hour == null || hour === '' || hour === 0) return 'Not available'
  return `Next available at ${convert24To12(`${wholeNumber(hour)}:${Math.max(wholeNumber(minute), 0)}`)}`
}
