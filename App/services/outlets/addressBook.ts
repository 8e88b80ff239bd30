import { BusinessData } from '../../config/brand'
import { UPDATE_ADDRESSES_LIST_RESPONSE } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import type { AddressListReply, DeliveryAddress } from '../../records/address'
import type { Loose } from '../../records/readers'
import { API_CALL_TYPE, GET_DELIVERY_ADDRESS_API } from '../api/ApiUrls'
import { makeApiCall } from '../api/makeApiCall'
import { newestOnly, stillCurrent } from '../api/replyGuards'
import { getUserData } from '../storage/storageHelpers'
import { joined } from '../texts/commonUtils'

/** An address in one line. */
export function formatDeliveryAddress(address?: DeliveryAddress | null): string {
  if (!address?.deliveryAddressId) return 'No Address Selected'
  const { addressLine1, addressLine2, locality, city } = address
  return joined(addressLine1, addressLine2, locality, city)
}

type OnAddressBook = (book: AddressListReply) => void

const startRequest = newestOnly()

/**
 * Asks for the saved addresses as the current outlet sees them, and keeps them in the app state. One of the callbacks
 * always runs: `onFailure` also when nobody is signed in, or when the answer belongs to a former outlet or request.
 */
export function loadAddressBook(onBook: OnAddressBook, onFailure: () => void): Promise<void> {
  const isNewest = startRequest()
  const isCurrent = stillCurrent()
  const outlet = getAppState().currentStoreData
  const keep: OnAddressBook = book => {
    if (!isNewest() || !isCurrent()) return onFailure()
    dispatchAction({ type: UPDATE_ADDRESSES_LIST_RESPONSE, addressesListResponse: book })
    onBook(book)
  }
  return requestAddresses(outlet ? outlet.id : BusinessData.PARENT_ID, keep, onFailure)
}

/** The saved addresses as the outlet with this id sees them, or the whole brand under its own id. */
export async function requestAddresses(businessId: Loose, onBook: OnAddressBook, onFailure: () => void) {
  const user = await getUserData()
  if (!user) return onFailure()
  await makeApiCall(
    API_CALL_TYPE.GET_CALL,
    GET_DELIVERY_ADDRESS_API(businessId, user.contactMappingId, user.token),
    (reply: AddressListReply) => (Array.isArray(reply.rows) ? onBook(reply) : onFailure()),
    onFailure,
  )
}
