import { BusinessData } from '../../config/brand'
import { getAppState } from '../../core/AppContext'
import type { AddressListReply, AddressSaveReply, DeliveryAddress } from '../../records/address'
import type { Loose } from '../../records/readers'
import { GET_ADD_ADDRESS_API, GET_DELIVERY_ADDRESS_API } from '../../services/api/ApiUrls'
import { fetchReply, toFormData } from '../../services/api/fetchReply'
import { rowsOf, writeOnce } from '../../services/api/writeOnce'
import { getUserData } from '../../services/storage/storageHelpers'

export type AddressFields = Omit<DeliveryAddress, 'distance' | 'localityId' | 'locality'> & {
  /** Its id where addresses lie in fixed localities */
  locality?: Loose
  /** Filled in when it is sent; a form that names it decides where it stands. */
  token?: undefined
  source?: string
}

/** Saves an address, a new one once. Nothing comes back when it isn't known how it went. */
export async function sendAddress(address: AddressFields): Promise<AddressSaveReply | undefined> {
  const { currentStoreData: outlet } = getAppState()
  const outletId = outlet ? outlet.id : BusinessData.PARENT_ID
  const { contactId, contactMappingId, token } = (await getUserData()) ?? {}
  const fields: Record<string, string> = {}
  for (const [name, value] of Object.entries({ contactId, ...address, token }))
    fields[name] = String(value ?? '').trim()
  const send = () => fetchReply<AddressSaveReply>(GET_ADD_ADDRESS_API(outletId, contactMappingId), toFormData(fields))
  // What is changed twice in the same way is changed once.
  if (address.deliveryAddressId != null) return send()

  const { name, addressLine1, addressLine2 } = fields
  const { reply, found } = await writeOnce<AddressSaveReply, DeliveryAddress>({
    wish: `address ${name} ${addressLine1} ${addressLine2}`,
    send,
    async look() {
      const answer = await fetchReply<AddressListReply>(GET_DELIVERY_ADDRESS_API(outletId, contactMappingId, token))
      return rowsOf(answer, answer?.rows)?.filter(saved => saved.name === name && saved.addressLine1 === addressLine1)
    },
    idOf: ({ deliveryAddressId }) => deliveryAddressId,
  })
  return found ? { status: 1, savedAddress: found } : reply
}
