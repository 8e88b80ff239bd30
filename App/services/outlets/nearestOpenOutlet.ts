import { BusinessData } from '../../config/brand'
import type { DeliveryAddress } from '../../records/address'
import type { NearestOutletReply, StoreData } from '../../records/outlet'
import { isOn, type Loose } from '../../records/readers'
import { API_CALL_TYPE, GET_NEAREST_OPEN_OUTLET_API } from '../api/ApiUrls'
import { makeApiCall } from '../api/makeApiCall'
import { switchStore } from './switchStore'

type Place = { latitude?: Loose; longitude?: Loose }

/** The open outlet nearest to a place, or null when there is none around; rejects when the platform gives no answer. */
export function findNearestOpenOutlet({ latitude, longitude }: Place): Promise<StoreData | null> {
  const form = new FormData()
  form.append('parentBusinessId', BusinessData.PARENT_ID)
  form.append('latitude', String(latitude ?? ''))
  form.append('longitude', String(longitude ?? ''))
  return new Promise((resolve, reject) => {
    const onReply = ({ status, address }: NearestOutletReply) => resolve((isOn(status) && address) || null)
    void makeApiCall(API_CALL_TYPE.POST_CALL, GET_NEAREST_OPEN_OUTLET_API(), onReply, reject, form)
  })
}

/**
 * Makes the open outlet nearest to a saved address current, and remembers the address for the order. False when there
 * is no such outlet, "kept" when the customer would rather keep the cart; rejects when the platform gives no answer.
 * `isWanted` tells whether the customer still waits: nobody's cart is emptied behind their back.
 */
export async function switchToNearestOutletForAddress(
  address: DeliveryAddress,
  isWanted: () => boolean,
): Promise<boolean | 'kept'> {
  const outlet = await findNearestOpenOutlet(address)
  if (!outlet || !isWanted()) return outlet !== null
  return (await switchStore(outlet, { ifCurrent: 'goBack', address, delay: 500 })) || 'kept'
}
