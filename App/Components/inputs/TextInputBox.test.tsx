import { fireEvent, render, screen } from '@testing-library/react-native'
import { StyleSheet } from 'react-native'
import { Colors } from '../../theme/Colors'
import { InputField } from './InputField'
import { type FieldRef, TextInputBox } from './TextInputBox'

const lineColour = () => StyleSheet.flatten(screen.getByTestId('underline').props.style).backgroundColor

test('the underline is red while the field has the focus', () => {
  const onFocus = jest.fn()
  render(<TextInputBox source="normal" label="Full Name" onFocus={onFocus} />)
  const field = screen.getByLabelText('Full Name')
  expect(lineColour()).toBe(Colors.separator_color)
  fireEvent(field, 'focus')
  expect(lineColour()).toBe(Colors.red1)
  expect(onFocus).toHaveBeenCalledTimes(1)
  fireEvent(field, 'endEditing')
  expect(lineColour()).toBe(Colors.separator_color)
})

test('the field hands over its ref, so that a form can focus the next one', () => {
  let next: FieldRef | undefined
  const onSubmitEditing = jest.fn()
  render(
    <TextInputBox
      source="normal"
      label="Email"
      onRefInit={field => (next = field)}
      onSubmitEditing={onSubmitEditing}
    />,
  )
  expect(next?.current).toHaveProperty('focus')
  fireEvent(screen.getByLabelText('Email'), 'submitEditing')
  expect(onSubmitEditing).toHaveBeenCalledWith(next)
})

test.each([
  ['carDiningSheet', 15],
  [undefined, 10],
])('InputField with the source "%s" takes %i characters', (source, length) => {
  render(<InputField source={source} placeholder="Car number" />)
  expect(screen.getByLabelText('Car number').props.maxLength).toBe(length)
})
