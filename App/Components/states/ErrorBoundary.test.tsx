/*
 * Makes a component throw while rendering and checks what the boundaries of screens, tabs and
 * sheets do about it. The variable `outlets` is the switch between failure and success, so a test
 * can repair the content between two attempts.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { AppContextProvider, resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { reportError } from '../../platform/crashReports'
import { OverlayHost, Portal } from '../sheets/OverlayHost'
import { screenErrorBoundary, tabErrorBoundary } from './ErrorBoundary'

jest.mock('../../platform/crashReports', () => ({ reportError: jest.fn() }))

/**
 * While this is null, `Outlets` throws on `map`; the `!` only quiets the compiler.
 */
let outlets: { name: string }[] | null
const Outlets = () => <Text>{outlets!.map(({ name }) => name).join()}</Text>

beforeEach(() => {
  outlets = null
  // React logs errors even if a boundary catches them, which would fill the test output.
  jest.spyOn(console, 'error').mockImplementation(() => {})
  // The mock is shared by the tests of this file, so its count must start at zero.
  jest.mocked(reportError).mockClear()
})
afterEach(() => jest.restoreAllMocks())

test.each([
  ['screen', screenErrorBoundary],
  ['tab', tabErrorBoundary],
])('a %s that throws shows an error, is reported and can be tried again', (_, guarded) => {
  render(guarded({ route: { name: 'Outlets' }, children: <Outlets /> }))
  expect(screen.getByText('Something went wrong!')).toBeOnTheScreen()
  expect(reportError).toHaveBeenCalledTimes(1)

  // Nothing is repaired yet: the retry fails again and must lead back to the error, not to a blank
  // screen.
  fireEvent.press(screen.getByText('Try Again'))
  expect(screen.getByText('Something went wrong!')).toBeOnTheScreen()

  outlets = [{ name: 'Baner' }]
  fireEvent.press(screen.getByText('Try Again'))
  expect(screen.getByText('Baner')).toBeOnTheScreen()
})

// "Back" opens the home screen if an outlet is chosen. Without one, or if the home screen itself
// has failed, it starts over at the splash screen.
test.each([
  ['CartScreenV2', { id: '421' }, 'HomeScreen'],
  ['CartScreenV2', '', 'SplashScreen'],
  ['HomeScreen', { id: '421' }, 'SplashScreen'],
] as const)('back on a failed %s without a screen below, at the outlet %j, opens %s', (name, outlet, next) => {
  resetAppState({ currentStoreData: outlet })
  const reset = jest.spyOn(NavigationService, 'navigateAndReset')
  render(screenErrorBoundary({ route: { name }, children: <Outlets /> }))
  fireEvent.press(screen.getByLabelText('Back'))
  expect(reset).toHaveBeenCalledWith(next)
})

test('a sheet that throws is removed alone, and its owner is told', () => {
  const onFailure = jest.fn()
  render(
    <AppContextProvider>
      <Portal onFailure={onFailure}>
        <Outlets />
      </Portal>
      <Portal>
        <Text>Another sheet</Text>
      </Portal>
      <OverlayHost />
    </AppContextProvider>,
  )
  // The host wraps each layer in its own boundary, so the failure of one doesn't reach its
  // neighbour.
  expect(screen.getByText('Another sheet')).toBeOnTheScreen()
  expect(onFailure).toHaveBeenCalledTimes(1)
})
