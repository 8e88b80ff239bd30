import { NavigationContext } from '@react-navigation/native'
import { renderHook } from '@testing-library/react-native'
import { onBackPress } from '../platform/backButton'
import { useBackPress } from './useBackPress'

jest.mock('../platform/backButton', () => ({ onBackPress: jest.fn(() => () => {}) }))

test('a screen below another one leaves the back button to it', () => {
  const isFocused = jest.fn(() => true)
  const handler = jest.fn(() => true)
  renderHook(() => useBackPress(handler), {
    wrapper: ({ children }) => <NavigationContext value={{ isFocused } as never}>{children}</NavigationContext>,
  })
  const pressBack = jest.mocked(onBackPress).mock.lastCall![0]
  expect(pressBack()).toBe(true)
  isFocused.mockReturnValue(false)
  expect(pressBack()).toBe(false)
  expect(handler).toHaveBeenCalledTimes(1)
})
