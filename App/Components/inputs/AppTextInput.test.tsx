import { fireEvent, render, screen } from '@testing-library/react-native'
import { AppTextInput } from './AppTextInput'

test.each([
  ['Hindi', '०१२३४५६७८९', '0123456789'],
  ['Tamil', '௦௧௨௩௪௫௬௭௮௯', '0123456789'],
  ['Urdu', '۰۱۲۳۴۵۶۷۸۹', '0123456789'],
  ['Arabic', '٠١٢٣٤٥٦٧٨٩', '0123456789'],
  ['mixed with letters', 'फ्लॅट १२', 'फ्लॅट 12'],
])('digits of a keyboard arrive as 0 to 9: %s', (_keyboard, typed, text) => {
  const onChangeText = jest.fn()
  render(<AppTextInput accessibilityLabel="Field" onChangeText={onChangeText} />)
  fireEvent.changeText(screen.getByLabelText('Field'), typed)
  expect(onChangeText).toHaveBeenCalledWith(text)
})
