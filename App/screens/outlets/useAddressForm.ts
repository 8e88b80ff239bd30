import { useEffect, useRef, useState } from 'react'
import { BusinessData } from '../../config/brand'
import { googleSearchEnabled } from '../../config/flags'
import { UPDATE_ADDRESSES_LIST_RESPONSE } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { showFailure, showToast } from '../../platform/toasts'
import type { AddressSaveReply } from '../../records/address'
import type { UserData } from '../../records/user'
import { API_CALL_TYPE, GET_ADD_ADDRESS_API } from '../../services/api/ApiUrls'
import { makeApiCall } from '../../services/api/makeApiCall'
import { getUserData } from '../../services/storage/storageHelpers'
import { mobileDigits } from '../../services/texts/commonUtils'
import { type AddressForm, checkAddress, PHONE, typeOf } from './addressForm'

type FormParameters = ScreenProps<'LocalityAddressFormScreen'>['route']['params']

/** A new address begins with what the map and the customer's record know, an old one with itself. */
function firstForm(parameters: FormParameters, user: UserData | null): AddressForm {
  const { isEditMode, passedAddressData: address, passedLocalityData: found, currentSelectedLocality } = parameters
  if (isEditMode && address) {
    const { localityId, locality = '', city = '', name = '' } = address
    return {
      type: typeOf(address),
      name,
      addressLine1: address.addressLine1 ?? '',
      addressLine2: address.addressLine2 ?? '',
      mobile: mobileDigits(address.mobile),
      email: address.email ?? '',
      locality,
      city,
      chosenLocality: localityId ? { localityId, localityName: locality } : undefined,
    }
  }
  const place = found && 'LocalityName' in found ? found : {}
  return {
    type: 'Home',
    name: 'Home',
    addressLine1: '',
    addressLine2: '',
    mobile: mobileDigits(user?.phone),
    email: user?.email ?? '',
    locality: place.LocalityName ?? '',
    city: place.CityName ?? '',
    chosenLocality: currentSelectedLocality,
  }
}

export function useAddressForm(parameters: FormParameters, isMapped: boolean, isOnTop: () => boolean) {
  const [form, setForm] = useState<AddressForm>()
  const [editable, setEditable] = useState({ mobile: false, locality: false, city: false })
  const [isBusy, setIsBusy] = useState(false)
  const busy = useRef(false) // a second press can come before React has redrawn

  useEffect(() => {
    void getUserData().then(user => {
      const first = firstForm(parameters, user)
      setForm(first)
      // What is known already stays; a number that can't be right must not block the address.
      setEditable({ mobile: !PHONE.test(first.mobile), locality: !first.locality, city: !first.city })
    })
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the form opens
  }, [])

  async function save() {
    if (busy.current || !form) return
    const problem = checkAddress(form, isMapped)
    if (problem) return showToast(problem)
    busy.current = true
    setIsBusy(true)
    const reply = await send(form, parameters, isMapped)
    busy.current = false
    setIsBusy(false)
    // The number only: the text "1" is a refusal here.
    if (reply?.status !== 1) return showFailure(reply?.msg)
    showToast(reply.msg)
    dispatchAction({ type: UPDATE_ADDRESSES_LIST_RESPONSE, addressesListResponse: null })
    // Whoever has gone back meanwhile finds the address in the list, and is not taken back once more.
    if (!isOnTop()) return parameters.onRefreshList?.()
    if (reply.savedAddress) parameters.onDeliveryAddressSelect?.(reply.savedAddress, true)
    parameters.onRefreshList?.()
    NavigationService.goBack()
  }
  return {
    form,
    editable,
    isBusy,
    problem: form ? checkAddress(form, isMapped) : '',
    change: (changes: Partial<AddressForm>) => setForm(present => present && { ...present, ...changes }),
    save: () => void save(),
  }
}

async function send(address: AddressForm, parameters: FormParameters, isMapped: boolean) {
  const { currentStoreData: outlet } = getAppState()
  const user = await getUserData()
  const fields = {
    contactId: user?.contactId,
    addressLine1: address.addressLine1,
    addressLine2: address.addressLine2,
    locality: isMapped ? address.chosenLocality?.localityId : address.locality,
    city: address.city,
    mobile: address.mobile,
    email: address.email,
    name: address.name,
    latitude: parameters.latitude,
    longitude: parameters.longitude,
    token: user?.token,
    source: googleSearchEnabled ? '1' : '2',
    deliveryAvailable: '1',
    ...(parameters.isEditMode && { deliveryAddressId: parameters.passedAddressData?.deliveryAddressId }),
  }
  const body = new FormData()
  for (const [name, value] of Object.entries(fields)) body.append(name, String(value ?? '').trimStart())
  let reply: AddressSaveReply | undefined
  const url = GET_ADD_ADDRESS_API(outlet ? outlet.id : BusinessData.PARENT_ID, user?.contactMappingId)
  await makeApiCall<AddressSaveReply>(
    API_CALL_TYPE.POST_CALL,
    url,
    answer => (reply = answer),
    () => {},
    body,
  )
  return reply
}
