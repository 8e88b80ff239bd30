import { BusinessData } from '../../config/brand'
import type { DeliveryAddress } from '../../records/address'
import type { NearestOutletReply, StoreData } from '../../records/outlet'
import { isOn, type Loose } from '../../records/readers'
import { GET_NEAREST_OPEN_OUTLET_API } from '../api/ApiUrls'
import { fetchReply, toFormData } from '../api/fetchReply'
import { switchStore } from './switchStore'

type LoosePosition = { latitude?: Loose; longitude?: Loose }

/** Returns the nearest open outlet, null if there is none nearby, or undefined if there was no reply. */
export async function findNearestOpenOutlet({
  latitude,
  longitude,
}: LoosePosition): Promise<StoreData | null | undefined> {
  const form = toFormData({ parentBusinessId: BusinessData.PARENT_ID, latitude, longitude })
  const reply = await fetchReply<NearestOutletReply>(GET_NEAREST_OPEN_OUTLET_API(), form)
  return reply && ((isOn(reply.status) && reply.address) || null)
}

/**
 * Switches to the open outlet nearest to a saved address, and stores the address for the order. Returns false if there
 * is no such outlet, "kept" if the customer prefers to keep the cart, and undefined if there was no reply. If
 * `isWanted` returns false, the outlet stays.
 */
export async function switchToNearestOutletForAddress(
  address: DeliveryAddress,
  isWanted: () => boolean,
): Promise<boolean | 'kept' | undefined> {
  const outlet = await findNearestOpenOutlet(address)
  if (outlet === undefined) return undefined
  if (!outlet || !isWanted()) return outlet !== null
  return (await switchStore(outlet, { ifCurrent: 'goBack', address, delay: 500 })) || 'kept'
}
