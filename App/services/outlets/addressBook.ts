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

/** Returns the address in one line. */
export function formatDeliveryAddress(address?: DeliveryAddress | null): string {
  if (!address?.deliveryAddressId) return 'No Address Selected'
  const { addressLine1, addressLine2, locality, city } = address
  return joinTexts(addressLine1, addressLine2, locality, city)
}

/** Returns true if the server says that the outlet delivers there. */
export const isDelivered = ({ deliveryAvailable }: DeliveryAddress) => isOn(deliveryAvailable)

/**
 * Returns true unless the server says that the outlet doesn't deliver there. It leaves out the flag if it hasn't
 * checked.
 */
export const mayBePicked = (address: DeliveryAddress) => !isValidVal(address.deliveryAvailable) || isDelivered(address)

const startRequest = newestOnly()

/**
 * Loads the saved addresses for the current outlet into the app state. Returns undefined if there was no reply, if
 * the customer is signed out, or if the outlet has changed or a newer request was sent in the meantime.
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

/** Returns the saved addresses, marked for the outlet with this id. The brand's own id works too. */
export async function fetchAddresses(businessId: Loose): Promise<AddressListReply | undefined> {
  const user = await getUserData()
  if (!user) return undefined
  const url = GET_DELIVERY_ADDRESS_API(businessId, user.contactMappingId, user.token)
  const reply = await fetchReply<AddressListReply>(url)
  if (reply?.rows) return reply
  // If there are no addresses, the server may leave out the rows. A refusal says nothing about them.
  return reply && !sameId(reply.status, 0) ? { ...reply, rows: [] } : undefined
}
