import { useRef, useState } from 'react'
import { BusinessData } from '../../config/brand'
import { UPDATE_ADDRESSES_LIST_RESPONSE } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { showFailure, showToast } from '../../platform/toasts'
import type { AddressSaveReply, DeliveryAddress } from '../../records/address'
import type { Loose } from '../../records/readers'
import { API_CALL_TYPE, GET_ADD_ADDRESS_API } from '../../services/api/ApiUrls'
import { makeApiCall } from '../../services/api/makeApiCall'
import { getUserData } from '../../services/storage/storageHelpers'

type AddressFields = Omit<DeliveryAddress, 'distance' | 'localityId' | 'locality'> & {
  /** Its id where addresses lie in fixed localities */
  locality?: Loose
  source?: string
}
type Listeners = {
  onRefreshList?: () => void
  onDeliveryAddressSelect?: (address: DeliveryAddress, isNew?: boolean) => void
}

/** Sends an address, tells whoever waits for it, and leaves its form. A refused one stays there to be put right. */
export function useAddressSave(listeners: Listeners, isOnTop: () => boolean) {
  const [isBusy, setIsBusy] = useState(false)
  const busy = useRef(false) // a second press can come before React has redrawn

  async function saveAddress(fields: AddressFields) {
    if (busy.current) return
    busy.current = true
    setIsBusy(true)
    const reply = await send(fields)
    busy.current = false
    setIsBusy(false)
    // The number only: the text "1" is a refusal here.
    if (reply?.status !== 1) return showFailure(reply?.msg)
    showToast(reply.msg)
    dispatchAction({ type: UPDATE_ADDRESSES_LIST_RESPONSE, addressesListResponse: null })
    // Whoever has gone back meanwhile finds the address in the list, and is not taken back once more.
    if (!isOnTop()) return listeners.onRefreshList?.()
    if (reply.savedAddress) listeners.onDeliveryAddressSelect?.(reply.savedAddress, true)
    listeners.onRefreshList?.()
    NavigationService.goBack()
  }
  return { isBusy, saveAddress }
}

async function send(address: AddressFields) {
  const { currentStoreData: outlet } = getAppState()
  const user = await getUserData()
  const body = new FormData()
  for (const [name, value] of Object.entries({ contactId: user?.contactId, ...address, token: user?.token }))
    body.append(name, String(value ?? '').trimStart())
  let reply: AddressSaveReply | undefined
  await makeApiCall<AddressSaveReply>(
    API_CALL_TYPE.POST_CALL,
    GET_ADD_ADDRESS_API(outlet ? outlet.id : BusinessData.PARENT_ID, user?.contactMappingId),
    answer => (reply = answer),
    () => {},
    body,
  )
  return reply
}
