import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { Loader } from '../../../Components/states/Loader'
import type { ScreenProps } from '../../../core/routes'
import type { DeliveryAddress } from '../../../records/address'
import type { UserData } from '../../../records/user'
import { getUserData } from '../../../services/storage/storageHelpers'
import { Colors } from '../../../theme/Colors'
import { checkAddressEntry } from '../addressForm'
import { AddressEntryForm, type AddressPlace } from './AddressEntryForm'
import { AddressPage } from './AddressPage'

type AddressScreenProps = Omit<AddressPlace, 'deliveryAddressId'> & {
  isEditMode?: boolean
  passedAddressData?: DeliveryAddress
  /** If given, the locality can't be changed. */
  locality?: string
  landmark?: string
  /** The saved address has no house number or landmark yet, so the customer must enter them. */
  showNoAddressDataView?: boolean
  onRefreshList?: () => void
}

/** Shows the short address form, alone or below the map of another screen. */
export function AddressScreen(props: AddressScreenProps & Partial<ScreenProps<'AddressScreen'>>) {
  const { isEditMode, passedAddressData: edited, locality, landmark, showNoAddressDataView, onRefreshList } = props
  const [user, setUser] = useState<UserData | null>()
  useEffect(() => void getUserData().then(setUser), [])
  if (user === undefined) return <Loader show />

  const isEdited = isEditMode && edited
  const first = isEdited
    ? { ...edited, ...(showNoAddressDataView && { addressLine1: '', addressLine2: landmark }) }
    : { name: 'Home', mobile: user?.phone, email: user?.email, addressLine2: landmark }
  const form = (
    <>
      {showNoAddressDataView && (
        <AppText style={styles.notice}>
          {`Please fill in the details to ${isEditMode ? 'edit' : 'add new'} address.`}
        </AppText>
      )}
      <AddressEntryForm
        address={{ ...first, locality: locality ?? (isEdited ? edited.locality : '') }}
        place={{ ...props, deliveryAddressId: isEdited ? edited.deliveryAddressId : undefined }}
        buttonText={isEditMode ? 'Update Address' : 'Add Address'}
        check={checkAddressEntry}
        isLocalityFixed={Boolean(locality)}
        asksPhoneForEmail={!isEdited && !user?.email}
        onRefreshList={onRefreshList}
      />
    </>
  )
  return props.route ? <AddressPage title="Add New Address">{form}</AddressPage> : form
}

const styles = StyleSheet.create({ notice: { padding: 18, paddingBottom: 0, fontSize: 14, color: Colors.grey2 } })
