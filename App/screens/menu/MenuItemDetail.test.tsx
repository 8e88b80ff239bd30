import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { createMenu } from '../../../sandbox/data/menu'
import { getAppState, resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { ScreenProps } from '../../core/routes'
import type { MenuItem } from '../../records/menu'
import { fakeServer, LOST } from '../../services/api/fakeServer'
import { MenuItemDetail } from './MenuItemDetail'

jest.mock('../../services/analytics/analyticsEvents', () => ({
  fbAddToCartEvent: jest.fn(),
  fbContentViewdEvent: jest.fn(),
}))

jest.mock('../../services/api/makeApiCall', () => jest.requireActual('../../services/api/fakeServer'))
const goBack = jest.spyOn(NavigationService, 'goBack').mockImplementation(() => {})

const { sections: menu, templates } = createMenu()
const dish = (id: string) => menu.flatMap(({ items = [] }) => items).find(item => item.id === id)!
const outlet = { id: '421', slug: 'banyan-park' }

beforeEach(() => {
  jest.clearAllMocks()
  fakeServer.planReply('', LOST)
  resetAppState({ currentStoreData: outlet, menuFeedResponse: menu, toppingList: templates })
})

async function open(params: object) {
  const props = { route: { params } } as ScreenProps<'MenuItemDetail'>
  render(<MenuItemDetail {...props} />)
  await act(async () => {})
}
const replyWith = (item: MenuItem, extras: object = {}) =>
  fakeServer.planReply('getItemDetails', { rows: { menu: [item] }, ...extras })
const press = async (name: string | RegExp) => {
  fireEvent.press(screen.getByRole('button', { name }))
  await act(async () => {})
}

test('a pizza from a link waits for the menu with its options, and keeps the chosen crust in the cart', async () => {
  resetAppState({ currentStoreData: outlet })
  fakeServer.planReply('feed_421', { rows: { menu, templates } })
  fakeServer.planReply('checkItemStatus', { item_status: 1 })
  const pizza = dish('1301').variants![1]!
  replyWith(pizza)
  await open({ sectionId: '13', itemId: pizza.id, isDeepLink: true })
  screen.getByText('Margherita, Medium (serves 2)')
  fireEvent.press(screen.getByText('Cheese Burst'))
  await press(/^Add/)
  expect(getAppState().addedMenuItems).toMatchObject([{ itemId: pizza.id, subItems: [{ itemName: 'Cheese Burst' }] }])
  expect(goBack).toHaveBeenCalledTimes(1)
})

test('a pizza from a card can’t be added before the menu with its options has loaded', async () => {
  resetAppState({ currentStoreData: { id: '422' } })
  fakeServer.planReply('checkItemStatus', { item_status: 1 })
  await open({ menuItemData: dish('1301').variants![1] })
  await press(/^Add/)
  expect([getAppState().addedMenuItems, fakeServer.sent('checkItemStatus')]).toEqual([[], []])
  fakeServer.planReply('feed_422', { rows: { menu, templates } })
  await press('Try Again')
  screen.getByText('Cheese Burst')
})

test('an item that is sold out in the meantime isn’t added', async () => {
  replyWith(dish('1301'))
  fakeServer.planReply('checkItemStatus', { item_status: '0' })
  await open({ slug: 'margherita', isDeepLink: true })
  expect(fakeServer.sent()[0].url).toMatch(/sectionId=-1&itemId=margherita/)
  await press(/^Add/)
  screen.getByText('Item Out of Stock')
  expect(getAppState().addedMenuItems).toEqual([])
})

test('an item that isn’t on the menu shows the refusal; after a lost reply, "Try Again" loads the item', async () => {
  fakeServer.planReply('getItemDetails', { status: 0, msg: 'This dish is no longer on the menu.' })
  await open({ sectionId: '13', itemId: '9', isDeepLink: true })
  screen.getByText('This dish is no longer on the menu.')
  screen.unmount()

  fakeServer.planReply('', LOST)
  await open({ sectionId: '22', itemId: '2201', isDeepLink: true })
  replyWith(dish('2201'))
  fireEvent.press(screen.getByText('Try Again'))
  await act(async () => {})
  expect(screen.getByText('Lava Cake')).toBeTruthy()
})

test('six nutrition facts are cut after five; without a sharing URL there is no "Share"', async () => {
  const cake = dish('2201')
  replyWith(cake, { similar_items: [{ id: '2202', sectionId: cake.sectionId, parentId: '0' }] })
  await open({ itemId: cake.id, isDeepLink: true })
  expect(screen.queryByText('Figures are for')).toBeNull()
  await press('Show More')
  screen.getByText('Figures are for')
  await press('Show Less')
  expect(screen.queryByText('Figures are for')).toBeNull()
  screen.getByText('Walnut Brownie')
  expect(screen.queryByRole('button', { name: 'Share' })).toBeNull()
})

test('a closed outlet shows its opening time instead of "Add"', async () => {
  resetAppState({
    currentStoreData: { ...outlet, outlet_closed: '1', onlineOrdersStartHours: '10' },
    menuFeedResponse: menu,
    toppingList: templates,
  })
  replyWith(dish('1301'))
  await open({ itemId: '1301', isDeepLink: true })
  expect(screen.getByText(/Next available at/)).toBeTruthy()
  expect(screen.queryByRole('button', { name: /^Add/ })).toBeNull()
})
