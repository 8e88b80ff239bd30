import { BusinessData } from '../../config/brand'
import { getAppState } from '../../core/AppContext'
import type { AddressListReply, AddressSaveReply, DeliveryAddress } from '../../records/address'
import type { Loose } from '../../records/readers'
import { GET_ADD_ADDRESS_API, GET_DELIVERY_ADDRESS_API } from '../../services/api/ApiUrls'
import { fetchReply, toFormData } from '../../services/api/fetchReply'
import { findRows, writeOnce } from '../../services/api/writeOnce'
import { getUserData } from '../../services/storage/storageHelpers'
import { mobileDigits } from '../../services/texts/commonUtils'
import { isSamePosition } from './pinLookup'

export type AddressFields = Omit<DeliveryAddress, 'distance' | 'localityId' | 'locality'> & {
  /** The locality's id if the server has a fixed list of localities */
  locality?: Loose
  /** Filled in when the address is sent. A form that lists it sets its place among the fields. */
  token?: undefined
  source?: string
}

/** Saves an address. A new one is saved only once. Returns undefined if the result is unknown. */
export async function sendAddress(address: AddressFields): Promise<AddressSaveReply | undefined> {
  const { currentStoreData: outlet } = getAppState()
  const outletId = outlet ? outlet.id : BusinessData.PARENT_ID
  const { contactId, contactMappingId, token } = (await getUserData()) ?? {}
  const fields: Record<string, string> = {}
  for (const [name, value] of Object.entries({ contactId, ...address, token }))
    fields[name] = String(value ?? '').trim()
  const send = () => fetchReply<AddressSaveReply>(GET_ADD_ADDRESS_API(outletId, contactMappingId), toFormData(fields))
  // An update does no harm if it is sent twice.
  if (address.deliveryAddressId != null) return send()

  const { reply, found } = await writeOnce<AddressSaveReply, DeliveryAddress>({
    key: `address ${JSON.stringify(address)}`,
    send,
    async findResults() {
      const book = await fetchReply<AddressListReply>(GET_DELIVERY_ADDRESS_API(outletId, contactMappingId, token))
      return findRows(book, book?.rows, saved => isSameAddress(saved, fields))
    },
  })
  return found ? { status: 1, savedAddress: found } : reply
}

/** Compares all fields and the position, so that a corrected address isn't mistaken for the earlier one. */
function isSameAddress(saved: DeliveryAddress, sent: Record<string, string>): boolean {
  const isSame = (a: Loose, b: Loose) => String(a ?? '').trim() === String(b ?? '')
  const { name, addressLine1, addressLine2, mobile, email, locality, city, latitude } = sent
  return (
    isSame(saved.name, name) &&
    isSame(saved.addressLine1, addressLine1) &&
    isSame(saved.addressLine2, addressLine2) &&
    isSame(saved.email, email) &&
    mobileDigits(saved.mobile) === mobileDigits(mobile) &&
    (isSame(saved.locality, locality) || isSame(saved.localityId, locality)) &&
    // If localities are fixed, the server adds city and position.
    (!city || isSame(saved.city, city)) &&
    (!latitude || isSamePosition(saved, sent))
  )
}
