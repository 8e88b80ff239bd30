import { BusinessData } from '../../config/brand'
import { UPDATE_ADDRESSES_LIST_RESPONSE } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import type { AddressListReply, DeliveryAddress } from '../../records/address'
import { isOn, type Loose, sameId } from '../../records/readers'
import { GET_DELIVERY_ADDRESS_API } from '../api/ApiUrls'
import { fetchReply } from '../api/fetchReply'
import { newestOnly, stillCurrent } from '../api/replyGuards'
import { getUserData } from '../storage/storageHelpers'
import { isValidVal, joinTexts } from '../texts/commonUtils'

/** An address in one line. */
export function formatDeliveryAddress(address?: DeliveryAddress | null): string {
  if (!address?.deliveryAddressId) return 'No Address Selected'
  const { addressLine1, addressLine2, locality, city } = address
  return joinTexts(addressLine1, addressLine2, locality, city)
}

/** The outlet is known to deliver there. */
export const isDelivered = ({ deliveryAvailable }: DeliveryAddress) => isOn(deliveryAvailable)

/** Nothing speaks against it: where the platform hasn't rated an address, it leaves the flag out. */
export const mayBePicked = (address: DeliveryAddress) => !isValidVal(address.deliveryAvailable) || isDelivered(address)

const startRequest = newestOnly()

/**
 * Asks for the saved addresses as the current outlet sees them, and keeps them in the app state. Nothing comes back
 * without an answer, when nobody is signed in, or when the answer belongs to a former outlet or request.
 */
export async function loadAddressBook(): Promise<AddressListReply | undefined> {
  const isNewest = startRequest()
  const isCurrent = stillCurrent()
  const outlet = getAppState().currentStoreData
  const book = await fetchAddresses(outlet ? outlet.id : BusinessData.PARENT_ID)
  if (!book || !isNewest() || !isCurrent()) return undefined
  dispatchAction({ type: UPDATE_ADDRESSES_LIST_RESPONSE, addressesListResponse: book })
  return book
}

/** The saved addresses as the outlet with this id sees them, or the whole brand under its own id. */
export async function fetchAddresses(businessId: Loose): Promise<AddressListReply | undefined> {
  const user = await getUserData()
  if (!user) return undefined
  const url = GET_DELIVERY_ADDRESS_API(businessId, user.contactMappingId, user.token)
  const reply = await fetchReply<AddressListReply>(url)
  if (reply?.rows) return reply
  // Without addresses a server may leave out the rows. A refusal, or a text that is no JSON, doesn't mean that.
  const isEmpty = typeof reply === 'object' && !sameId(reply.status, 0)
  return isEmpty ? { ...reply, rows: [] } : undefined
}
