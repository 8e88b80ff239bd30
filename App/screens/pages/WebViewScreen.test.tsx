import { fireEvent, render, screen } from '@testing-library/react-native'
import { resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { WebViewScreen } from './WebViewScreen'

jest.mock('../../platform/WebPage', () => ({ WebPage: () => null }))

test.each([
  ['the home screen opens a new home screen', 'HomeScreen', 1, 0],
  ['the payment of the next order returns to it', 'PaymentGatewayScreen', 0, 1],
])('after a paid order, "Back" on a web page above %s', async (_, below, resets, returns) => {
  resetAppState({ isOrderSuccess: true })
  const navigator = { getRootState: () => ({ routes: [{ name: below }, { name: 'WebViewScreen' }] }) }
  jest.spyOn(NavigationService, 'getNavigator').mockReturnValue(navigator as never)
  const reset = jest.spyOn(NavigationService, 'navigateAndReset').mockReset()
  const goBack = jest.spyOn(NavigationService, 'goBack').mockReset()
  const props = { route: { params: { title: 'News', url: 'https://brivola.example' } } }
  render(<WebViewScreen {...(props as ScreenProps<'WebViewScreen'>)} />)
  fireEvent.press(screen.getByRole('button', { name: 'Back' }))
  expect([reset.mock.calls.length, goBack.mock.calls.length]).toEqual([resets, returns])
})
