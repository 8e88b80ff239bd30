import { NavigationService } from '../../../core/NavigationService'
import type { ScreenProps } from '../../../core/routes'
import { isOn } from '../../../records/readers'
import { LocalityAddressFormScreen } from '../LocalityAddressFormScreen'
import { AddressPage } from './AddressPage'
import { AddressScreen } from './AddressScreen'

/** Shows one of the two address forms. The map that opened it closes with it. */
export function AddressFormScreen({ route, navigation }: ScreenProps<'AddressFormScreen'>) {
  const params = route.params ?? {}
  const title = params.isEditMode ? 'Update Address' : 'Add New Address'
  const onRefreshList = () => {
    NavigationService.goBack()
    params.onRefreshList?.()
  }
  if (isOn(params.addressFlow)) {
    const form = { ...params, title, onRefreshList }
    return (
      <LocalityAddressFormScreen
        route={{ ...route, name: 'LocalityAddressFormScreen', params: form }}
        navigation={navigation as unknown as ScreenProps<'LocalityAddressFormScreen'>['navigation']}
      />
    )
  }
  return (
    <AddressPage title={title}>
      <AddressScreen {...params} onRefreshList={onRefreshList} />
    </AddressPage>
  )
}
