import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { saveUserData, setIsLoggedIn } from '../../services/storage/storageHelpers'
import { Toolbar } from './Toolbar'
import type { ToolbarProps } from './ToolbarLayouts'

const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {})
beforeEach(() => {
  navigate.mockClear()
  resetAppState()
})

const nothing = () => {}
const buttons = () => screen.queryAllByRole('button').map(button => button.props.accessibilityLabel ?? 'text')
const press = (name: string | RegExp) => act(async () => fireEvent.press(screen.getByRole('button', { name })))

test.each<[ToolbarProps, string[]]>([
  [{ type: 'normal', toolbarTitle: 'Orders' }, []],
  [{ type: 'normal', toolbarTitle: 'Orders', onBackPress: nothing, ctaText: 'Save' }, ['Back']],
  [{ type: 'item detail', onBackPress: nothing, menuItemData: { itemName: 'Fries' } }, []],
  [{ type: 'item detail', menuItemData: { itemName: 'Fries' }, shareUrl: 'https://a.b' }, ['Share']],
  [{ type: 'promo', toolbarTitle: 'Offers' }, ['Back']],
  [{ type: 'explore menu', toolbarTitle: 'Pizzas', onBackPress: nothing, hideSearch: true }, ['Back', 'Cart']],
  [{ type: 'explore menu', toolbarTitle: 'Pizzas' }, ['Cart', 'Search']],
  [{ type: 'menu_section', toolbarTitle: 'Pizzas' }, ['text', 'Search']],
  [{ type: 'sectionSearch', sectionSearchName: 'Pizzas' }, ['Remove Pizzas']],
  [{ type: 'vidure vevova', onBackPress: nothing, hideBackpress: true, showTc: true }, ['Information']],
  [{ type: 'something else', onBackPress: nothing }, ['Search']],
])('%j has the buttons %j', (props, names) => {
  render(<Toolbar {...props} />)
  expect(buttons()).toEqual(names)
})

test('a quick second press on "Back" is ignored, except on a section page', () => {
  const onBackPress = jest.fn()
  const { rerender } = render(<Toolbar type="normal" onBackPress={onBackPress} />)
  const pressTwice = () => [1, 2].forEach(() => fireEvent.press(screen.getByRole('button', { name: 'Back' })))
  pressTwice()
  expect(onBackPress).toHaveBeenCalledTimes(1)
  rerender(<Toolbar type="menu_section" onBackPress={onBackPress} />)
  pressTwice()
  expect(onBackPress).toHaveBeenCalledTimes(3)
})

test('the cart button shows the number of items and opens the cart, or the sign-in if nobody is signed in', async () => {
  resetAppState({ addedMenuItems: [{ itemId: '1' }, { itemId: '1' }] })
  await saveUserData({ token: 'secret' })
  await setIsLoggedIn(true)
  const { unmount } = render(<Toolbar type="explore menu" toolbarTitle="Pizzas" />)
  expect(screen.getByText('2')).toBeTruthy()
  await press(/^Cart/)
  expect(navigate).toHaveBeenLastCalledWith('CartScreenV2', { cantGoBack: true })
  unmount()

  await setIsLoggedIn(false)
  render(<Toolbar type="explore menu" toolbarTitle="Pizzas" />)
  await press(/^Cart/)
  const way = { Cart: 'Cart', showHome: false, showCart: true, nextRoute: 'cart' }
  expect(navigate).toHaveBeenLastCalledWith('LoginScreen', way)
})

test('"HELP" opens the support page for the order', async () => {
  render(<Toolbar type="normal" showSupportIcon orderId={71} outletLocality="Indiranagar" />)
  await act(async () => fireEvent.press(screen.getByText('HELP')))
  const order = { orderId: 71, outletLocality: 'Indiranagar', source: 'past_order' }
  expect(navigate).toHaveBeenLastCalledWith('RaiseConcernScreen', order)
})

test('the promo toolbar shows the cart value only if there is one', () => {
  const { rerender } = render(<Toolbar type="promo" toolbarTitle="Offers" cartValue="449.5" />)
  expect(screen.getByText('Your Cart Value: ₹449.5')).toBeTruthy()
  rerender(<Toolbar type="promo" toolbarTitle="Offers" />)
  expect(screen.queryByText(/Your Cart Value/)).toBeNull()
})
