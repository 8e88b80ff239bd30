import type { ScreenProps } from '../../../core/routes'
import { AddressEntryForm } from './AddressEntryForm'
import { AddressPage } from './AddressPage'

/** A new address by its locality alone, without a place on the map */
export const AddAddress = ({ route }: ScreenProps<'AddAddress'>) => (
  <AddressPage title="Add Address">
    <AddressEntryForm address={{}} place={{}} buttonText="Add Address" onRefreshList={route.params?.onRefreshList} />
  </AddressPage>
)
