import { fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { View } from 'react-native'
import { OverlayHost } from '../../../Components/sheets/OverlayHost'
import { fakeServer } from '../../../services/api/fakeServer'
import { getUserData, saveUserData } from '../../../services/storage/storageHelpers'
import { UpdateProfileBottomSheet } from './UpdateProfileBottomSheet'

jest.mock('../../../services/api/makeApiCall', () => jest.requireActual('../../../services/api/fakeServer'))
const onSaved = jest.fn()

const show = (accounts: string[]) =>
  render(
    <View>
      <UpdateProfileBottomSheet
        showEmailPopup
        deviceEmailIdArray={accounts.map(name => ({ name }))}
        onBusy={jest.fn()}
        onSaved={onSaved}
        onClose={jest.fn()}
      />
      <OverlayHost />
    </View>,
  )
const question = () => screen.queryByText('Select an Email Id')
const email = () => screen.getByPlaceholderText('Enter your email address', { includeHiddenElements: true }).props.value

test('the chosen account of the phone becomes the e-mail address', () => {
  show(['asha@example.com', 'shop@example.com'])
  fireEvent.press(screen.getByText('shop@example.com'))
  expect([question(), email()]).toEqual([null, 'shop@example.com'])
})

test('the customer can type an address instead, and isn’t asked if the phone has no accounts', () => {
  show(['asha@example.com'])
  fireEvent.press(screen.getByText('CANCEL'))
  expect([question(), email()]).toEqual([null, ''])
  show([])
  expect(question()).toBeNull()
})

test('status 1 without a message counts as saved', async () => {
  fakeServer.planReply('updateProfile', { status: 1 })
  await saveUserData({ contactMappingId: 7 })
  show([])
  fireEvent.changeText(screen.getByPlaceholderText('Enter your name'), 'Asha')
  fireEvent.changeText(screen.getByPlaceholderText('Enter your email address'), 'asha@example.com')
  fireEvent.press(screen.getByText('SUBMIT'))
  await waitFor(() => expect(onSaved).toHaveBeenCalled())
  expect(await getUserData()).toMatchObject({ name: 'Asha', email: 'asha@example.com' })
})
