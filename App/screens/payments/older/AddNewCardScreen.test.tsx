import { fireEvent, render, screen } from '@testing-library/react-native'
import { NavigationService } from '../../../core/NavigationService'
import type { ScreenProps } from '../../../core/routes'
import { showToast } from '../../../platform/toasts'
import { AddNewCardScreen } from './AddNewCardScreen'

jest.mock('../../../platform/toasts', () => ({ showToast: jest.fn() }))
const goBack = jest.spyOn(NavigationService, 'goBack').mockImplementation(() => {})

beforeEach(() => jest.clearAllMocks())

test.each([
  ['13/20', [['Please enter valid expiry month']], 0],
  // Only the bank knows whether it still accepts the card.
  ['02/20', [], 1],
])('AddNewCardScreen checks the month, but neither the year nor the number: %s', (expiry, toasts, returned) => {
  const onAddNewCard = jest.fn()
  const props = { route: { params: { onAddNewCard } } } as unknown as ScreenProps<'AddNewCardScreen'>
  render(<AddNewCardScreen {...props} />)
  fireEvent.changeText(screen.getByLabelText('Card number'), '411111111111')
  fireEvent.changeText(screen.getByLabelText('Card holder name'), 'Asha')
  fireEvent.changeText(screen.getByLabelText('Valid through (MM/YY)'), expiry)
  fireEvent.changeText(screen.getByLabelText('CVV'), '123')
  fireEvent.press(screen.getByText('PROCEED TO PAYMENT'))
  expect(jest.mocked(showToast).mock.calls).toEqual(toasts)
  expect([onAddNewCard.mock.calls.length, goBack.mock.calls.length]).toEqual([returned, returned])
})
