import { fireEvent, render, screen } from '@testing-library/react-native'
import { phoneOs } from '../platform/phoneOs'
import { AppText } from './AppText'
import { PressableOpacity } from './PressableOpacity'

const touch = { nativeEvent: { timestamp: 0, touches: [], changedTouches: [] }, persist: () => {} }
const pressDown = () => {
  jest.useFakeTimers()
  fireEvent(screen.getByTestId('card'), 'responderGrant', touch)
  jest.useRealTimers()
}

test.each([
  ['half the opacity of its style', { style: { opacity: 0.8 }, onPress: () => {} }, 0.4],
  ['half opacity if its style sets none', { onPress: () => {} }, 0.5],
  ['its own opacity without onPress', { style: { opacity: 0.8 } }, 0.8],
  [
    'its own opacity with disablePressedOpacity',
    { style: { opacity: 0.8 }, onPress: () => {}, disablePressedOpacity: true },
    0.8,
  ],
])('pressed on Android, the content has %s', (_, props, opacity) => {
  render(<PressableOpacity testID="card" {...props} />)
  pressDown()
  expect(screen.getByTestId('card')).toHaveStyle({ opacity })
})

test.each(['android', 'ios'] as const)(
  'on %s, a radio button that looks disabled can be pressed and tells its state',
  phone => {
    jest.mocked(phoneOs).mockReturnValue(phone)
    const onPress = jest.fn()
    render(
      <PressableOpacity role="radio" aria-checked={false} aria-disabled onPress={onPress}>
        <AppText>Home</AppText>
      </PressableOpacity>,
    )
    fireEvent.press(screen.getByRole('radio', { name: 'Home', checked: false, disabled: true }))
    expect(onPress).toHaveBeenCalledTimes(1)
  },
)

test.each(['android', 'ios'] as const)('on %s, a pressed toggle button is announced as selected', phone => {
  jest.mocked(phoneOs).mockReturnValue(phone)
  render(
    <PressableOpacity aria-pressed>
      <AppText>Veg</AppText>
    </PressableOpacity>,
  )
  expect(screen.getByRole('button', { name: 'Veg', selected: true })).toBeVisible()
})

test.each(['android', 'ios'] as const)('on %s, one press calls onPress once, and not at all while disabled', phone => {
  jest.mocked(phoneOs).mockReturnValue(phone)
  const onPress = jest.fn()
  const button = (disabled: boolean) => (
    <PressableOpacity disabled={disabled} onPress={onPress}>
      <AppText>Add</AppText>
    </PressableOpacity>
  )
  render(button(false))
  fireEvent.press(screen.getByRole('button', { name: 'Add' }))
  screen.rerender(button(true))
  fireEvent.press(screen.getByRole('button', { name: 'Add' }))
  expect(onPress).toHaveBeenCalledTimes(1)
})
