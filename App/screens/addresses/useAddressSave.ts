import { UPDATE_ADDRESSES_LIST_RESPONSE } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { showFailure, showToast } from '../../platform/toasts'
import type { DeliveryAddress } from '../../records/address'
import { sameId } from '../../records/readers'
import { useBusy } from '../../services/timing/useBusy'
import { type AddressFields, sendAddress } from './sendAddress'

type Listeners = {
  onRefreshList?: () => void
  onDeliveryAddressSelect?: (address: DeliveryAddress, isNew?: boolean) => void
}

/**
 * Saves an address, informs the listeners and closes the form. After a refusal the form stays open. With `acceptsRows`,
 * the saved addresses confirm it too.
 */
export function useAddressSave(listeners: Listeners, isFocused: () => boolean, acceptsRows = false) {
  const { isBusy, runIfIdle } = useBusy()

  const saveAddress = (fields: AddressFields) =>
    runIfIdle(async () => {
      const reply = await sendAddress(fields)
      // Also after a lost reply: the server may have saved the address.
      dispatchAction({ type: UPDATE_ADDRESSES_LIST_RESPONSE, addressesListResponse: null })
      const isConfirmedByRows = acceptsRows && reply?.rows && !sameId(reply.status, 0)
      // Only the number 1 means success; the text "1" is a refusal.
      if (reply?.status !== 1 && !isConfirmedByRows) return showFailure(reply?.msg)
      showToast(reply.msg)
      // If the customer has already gone back, only the list is refreshed.
      if (!isFocused()) return listeners.onRefreshList?.()
      if (reply.savedAddress) listeners.onDeliveryAddressSelect?.(reply.savedAddress, true)
      listeners.onRefreshList?.()
      NavigationService.goBack()
    })
  return { isBusy, saveAddress }
}
