import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { View } from 'react-native'
import { createMenu } from '../../../sandbox/data/menu'
import { OverlayHost } from '../../Components/sheets/OverlayHost'
import { UPDATE_TOPPING_LIST } from '../../core/AppActionTypes'
import { dispatchAction, getAppState, resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import { showDialog } from '../../platform/dialogs'
import { showToast } from '../../platform/toasts'
import { getWizardListV2 } from '../../services/menu/menuFeedUtils'
import { saveUserData, setIsLoggedIn } from '../../services/storage/storageHelpers'
import { MenuToppingsWizardBogoSheetScreen } from './MenuToppingsWizardBogoSheetScreen'

jest.mock('../../platform/toasts', () => ({ ...jest.requireActual('../../platform/toasts'), showToast: jest.fn() }))
jest.mock('../../platform/dialogs', () => ({ showDialog: jest.fn(), onDialog: jest.fn() }))
jest.mock('../../services/analytics/analyticsEvents', () => ({ fbAddToCartEvent: jest.fn() }))

beforeEach(() => {
  jest.useFakeTimers()
  jest.clearAllMocks()
})
afterEach(() => jest.useRealTimers())

type Parameters = ScreenProps<'MenuToppingsWizardBogoSheetScreen'>['route']['params']

const fewPizzas = ['Margherita', 'Farmhouse', 'Chicken Tikka']

/** Opens "Two Medium Pizzas" with three pizzas. */
function openWizard(more: Partial<Parameters> = {}, outlet = {}) {
  const { sections, templates } = createMenu()
  for (const list of templates)
    if (Number(list.templateId) > 300)
      list.template = list.template!.filter(({ itemName }) => fewPizzas.includes(itemName!))
  resetAppState({ currentStoreData: { id: '421', ...outlet }, menuFeedResponse: sections, toppingList: templates })
  const menuItem = sections[0]!.items![0]!
  const toppingsData = getWizardListV2(menuItem.wizardSteps, templates)!
  const params = { toppingsData, menuItem, sectionData: sections.slice(0, 1), ...more }
  const place = { route: { params } } as ScreenProps<'MenuToppingsWizardBogoSheetScreen'>
  render(
    <View>
      <MenuToppingsWizardBogoSheetScreen {...place} />
      <OverlayHost />
    </View>,
  )
}
const wait = () => act(async () => void (await jest.advanceTimersByTimeAsync(600)))
const pick = (name: string) => fireEvent.press(screen.getAllByText(name)[0]!)
async function press(button: string) {
  fireEvent.press(screen.getByRole('button', { name: button }))
  await wait()
}
async function choose(pizza: string, ...toppings: string[]) {
  pick(pizza)
  await press('Choose Customization')
  for (const name of toppings) fireEvent.press(screen.getByRole('checkbox', { name: new RegExp(name) }))
  await press('Continue')
}
function toggle(diet: string) {
  fireEvent.press(screen.getByRole('switch', { name: diet }))
  act(() => void jest.advanceTimersByTime(600))
}
const lines = () => getAppState().addedMenuItems

test('two pizzas with toppings become one cart line, and "View Cart" opens the cart', async () => {
  openWizard()
  await choose('Margherita', 'Onion')
  await choose('Farmhouse', 'Onion', 'Paneer')
  expect(lines()).toHaveLength(1)
  expect(lines()[0]).toMatchObject({ itemId: '1101', isBogo: true, qty: '1' })
  // The first topping of each pizza is its crust, which is always chosen.
  expect(lines()[0]!.subItems!.map(({ price, subItems }) => [price, subItems!.map(topping => topping.price)])).toEqual([
    ['359', ['', '50']],
    ['459', ['', '65', '50']],
  ])
  expect(screen.getByText('₹ 459 (+ ₹ 165)')).toBeTruthy()

  const replace = jest.spyOn(NavigationService, 'replace').mockImplementation(() => {})
  await saveUserData({ token: 'secret' })
  await setIsLoggedIn(true)
  fireEvent.press(screen.getByText('View Cart'))
  await wait()
  expect(replace).toHaveBeenCalledWith('CartScreenV2', {})
})

test('a pizza chosen after the menu was replaced still has its toppings', async () => {
  openWizard()
  await choose('Margherita')
  act(() => dispatchAction({ type: UPDATE_TOPPING_LIST, toppingList: [] }))
  await choose('Farmhouse', 'Onion')
  expect(lines()[0]!.subItems![1]!.subItems!.map(({ price }) => price)).toEqual(['', '50'])
})

test('a screen that passes a callback gets the line instead of the cart', async () => {
  const taken = { onWizardBogoSheetAddClickCallback: jest.fn(), callSuggestionsApi: jest.fn() }
  openWizard(taken)
  await press('Select 1st Vavaz')
  expect(showToast).toHaveBeenCalledWith('Please select first pizza to continue')
  await choose('Margherita')
  await choose('Margherita')
  expect(taken.onWizardBogoSheetAddClickCallback.mock.calls[0][0].subItems).toHaveLength(2)
  expect([lines().length, taken.callSuggestionsApi.mock.calls.length]).toEqual([0, 1])
})

test.each([
  ['not counted', () => toggle('Non-Veg'), 'Please select atleast 2 Pizzas'],
  [
    'counted as a third',
    () => [toggle('Non-Veg'), pick('Chicken Tikka'), toggle('Non-Veg')],
    'Please select only 2 Pizzas',
  ],
])('if a chosen pizza is hidden by the diet filter and %s, the wizard starts again', async (_fault, hide, message) => {
  openWizard()
  pick('Margherita')
  hide()
  await press('Choose Customization')
  await press('Continue')
  await choose('Farmhouse')
  expect(showToast).toHaveBeenLastCalledWith(message)
  expect([lines().length, screen.queryByText('Select your first pizza') !== null]).toEqual([0, true])
})

test('selecting another item of the section starts again with its pizzas', async () => {
  openWizard()
  await choose('Margherita')
  fireEvent.press(screen.getByRole('tab', { name: 'Two Large Pizzas' }))
  const [question, , [, select]] = jest.mocked(showDialog).mock.calls[0]!
  expect(question).toBe('Are you sure you want to select Two Large Pizzas?')
  act(() => select!.onPress?.())
  expect(screen.getByText('Select your first pizza')).toBeTruthy()
  await choose('Margherita')
  await choose('Margherita')
  expect([lines()[0]!.itemId, lines()[0]!.subItems![0]!.price]).toEqual(['1102', '549'])
})

test('a closed outlet shows its pizzas and opening time, but no button to choose them', () => {
  openWizard({}, { outlet_closed: 1, onlineOrdersStartHours: '9', onlineOrdersStartMins: '5' })
  expect(screen.getAllByText('Next available at 9:05 AM').length).toBeGreaterThan(0)
  expect(screen.queryByText('Select 1st Vavaz')).toBeNull()
})
