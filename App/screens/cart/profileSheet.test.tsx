import { fireEvent, render, screen } from '@testing-library/react-native'
import { View } from 'react-native'
import { OverlayHost } from '../../Components/OverlayHost'
import { UpdateProfileBottomSheet } from './UpdateProfileBottomSheet'

const show = (accounts: string[]) =>
  render(
    <View>
      <UpdateProfileBottomSheet
        showEmailPopup
        deviceEmailIdArray={accounts.map(name => ({ name }))}
        onBusy={jest.fn()}
        onSaved={jest.fn()}
        onClose={jest.fn()}
      />
      <OverlayHost />
    </View>,
  )
const question = () => screen.queryByText('Select an Email Id')
const email = () => screen.getByPlaceholderText('Enter your email address', { includeHiddenElements: true }).props.value

test('an account of the phone becomes the e-mail address', () => {
  show(['asha@example.com', 'shop@example.com'])
  fireEvent.press(screen.getByText('shop@example.com'))
  expect([question(), email()]).toEqual([null, 'shop@example.com'])
})

test('who wants none of the accounts types an address, and without accounts nobody is asked', () => {
  show(['asha@example.com'])
  fireEvent.press(screen.getByText('CANCEL'))
  expect([question(), email()]).toEqual([null, ''])
  show([])
  expect(question()).toBeNull()
})
