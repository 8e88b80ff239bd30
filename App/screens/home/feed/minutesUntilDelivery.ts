import type { OrderRecord } from '../../../records/order'
import { wholeNumber } from '../../../records/readers'
import { MINUTE_MS, parseServerTime } from '../../../services/texts/dateHelpers'

/** Returns the minutes until the promised time: NaN if the order isn't accepted, 0 if it is late. */
export function minutesUntilDelivery(
  { acceptedTime, delivery_time }: Pick<OrderRecord, 'acceptedTime' | 'delivery_time'>,
  now = Date.now(),
): number {
  const promised = wholeNumber(delivery_time)
  const passed = Math.round((now - parseServerTime(acceptedTime).getTime()) / MINUTE_MS)
  // On a phone whose clock is slow, the order is accepted in the future.
  return Math.min(promised, Math.max(0, promised - passed))
}
