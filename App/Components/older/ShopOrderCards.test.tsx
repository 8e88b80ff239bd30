import { fireEvent, render, screen } from '@testing-library/react-native'
import { ShopLine } from './ShopOrderCards'

test.each([
  ['2.5', [1, 3]],
  ['0', [1]],
  ['20', [19]],
  ['two', []],
])('the buttons change a quantity of "%s" to %j', (productQty, quantities) => {
  const onQuantity = jest.fn()
  render(<ShopLine title="Tin" productQty={productQty} onQuantity={onQuantity} />)
  fireEvent.press(screen.getByLabelText('One Tin less'))
  fireEvent.press(screen.getByLabelText('One Tin more'))
  expect(onQuantity.mock.calls.flat()).toEqual(quantities)
})
