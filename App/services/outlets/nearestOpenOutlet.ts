import { BusinessData } from '../../config/brand'
import type { DeliveryAddress } from '../../records/address'
import type { NearestOutletReply, StoreData } from '../../records/outlet'
import { isOn, type Loose } from '../../records/readers'
import { GET_NEAREST_OPEN_OUTLET_API } from '../api/ApiUrls'
import { fetchReply, toFormData } from '../api/fetchReply'
import { switchStore } from './switchStore'

type LoosePosition = { latitude?: Loose; longitude?: Loose }

/** The open outlet nearest to a place, or null when there is none around; undefined when the platform gives no answer. */
export async function findNearestOpenOutlet({
  latitude,
  longitude,
}: LoosePosition): Promise<StoreData | null | undefined> {
  const form = toFormData({ parentBusinessId: BusinessData.PARENT_ID, latitude, longitude })
  const reply = await fetchReply<NearestOutletReply>(GET_NEAREST_OPEN_OUTLET_API(), form)
  return reply && ((isOn(reply.status) && reply.address) || null)
}

/**
 * Makes the open outlet nearest to a saved address current, and remembers the address for the order. False when there
 * is no such outlet, "kept" when the customer would rather keep the cart; undefined when the platform gives no answer.
 * `isWanted` tells whether the customer still waits: nobody's cart is emptied behind their back.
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
