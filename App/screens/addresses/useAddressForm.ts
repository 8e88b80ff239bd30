import { useEffect, useState } from 'react'
import { googleSearchEnabled } from '../../config/flags'
import type { ScreenProps } from '../../core/routes'
import { showToast } from '../../platform/toasts'
import type { UserData } from '../../records/user'
import { isPhoneNumber } from '../../services/session/profileRules'
import { getUserData } from '../../services/storage/storageHelpers'
import { mobileDigits } from '../../services/texts/commonUtils'
import { type AddressForm, checkAddress, typeOf } from './addressForm'
import { useAddressSave } from './useAddressSave'

type FormParameters = ScreenProps<'LocalityAddressFormScreen'>['route']['params']

/** A new address starts with what the map and the customer's record say, an edited one with its own fields. */
function firstForm(parameters: FormParameters, user: UserData | null): AddressForm {
  const {
    isEditMode,
    passedAddressData: address,
    passedLocalityData: passedPlace,
    currentSelectedLocality,
  } = parameters
  if (isEditMode && address) {
    const { localityId, locality = '', city = '', name = '' } = address
    return {
      type: typeOf(address),
      addressLine1: address.addressLine1 ?? '',
      addressLine2: address.addressLine2 ?? '',
      locality,
      city,
      mobile: mobileDigits(address.mobile),
      email: address.email ?? '',
      name,
      chosenLocality: localityId ? { localityId, localityName: locality } : undefined,
    }
  }
  const place = passedPlace && 'LocalityName' in passedPlace ? passedPlace : {}
  return {
    type: 'Home',
    addressLine1: '',
    addressLine2: '',
    locality: place.LocalityName ?? '',
    city: place.CityName ?? '',
    mobile: mobileDigits(user?.phone),
    email: user?.email ?? '',
    name: 'Home',
    chosenLocality: currentSelectedLocality,
  }
}

export function useAddressForm(parameters: FormParameters, isMapped: boolean, isFocused: () => boolean) {
  const [form, setForm] = useState<AddressForm>()
  const [editable, setEditable] = useState({ mobile: false, locality: false, city: false })
  const { isBusy, saveAddress } = useAddressSave(parameters, isFocused)

  useEffect(() => {
    void getUserData().then(user => {
      const first = firstForm(parameters, user)
      setForm(first)
      // Known values can't be changed, except for an invalid phone number, which would block the form.
      setEditable({ mobile: !isPhoneNumber(first.mobile), locality: !first.locality, city: !first.city })
    })
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once, when the form opens
  }, [])

  function save() {
    if (!form) return
    const problem = checkAddress(form, isMapped)
    if (problem) return showToast(problem)
    const { type: _type, chosenLocality, ...texts } = form
    const { latitude, longitude, isEditMode, passedAddressData } = parameters
    void saveAddress({
      ...texts,
      ...(isMapped && { locality: chosenLocality?.localityId }),
      latitude,
      longitude,
      token: undefined,
      source: googleSearchEnabled ? '1' : '2',
      deliveryAvailable: '1',
      ...(isEditMode && { deliveryAddressId: passedAddressData?.deliveryAddressId }),
    })
  }
  return {
    form,
    editable,
    isBusy,
    problem: form ? checkAddress(form, isMapped) : '',
    change: (changes: Partial<AddressForm>) => setForm(present => present && { ...present, ...changes }),
    save,
  }
}
