import { getAppState, resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { openCart } from '../../services/cart/openCart'
import { openMenu } from '../../services/menu/openMenu'
import * as payments from '../../services/payments/isPaymentOpen'
import { getOrderType, saveOrderType } from '../../services/storage/storageHelpers'
import { followMenuLink, followPersonalLink, findLinkedOutlet } from './homeLink'

jest.mock('../../services/cart/openCart', () => ({ openCart: jest.fn() }))
jest.mock('../../services/menu/openMenu', () => ({ openMenu: jest.fn() }))
const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation()

const outlet = { id: '421', slug: 'banyan-park', status: '1' }
beforeEach(() => {
  jest.clearAllMocks()
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] })
})

const section = (named: object) => [['ExploreMenuSectionsScreen', { comingfrom: 'menusection', ...named }]]
const item = (named: object) => [['MenuItemDetail', { ...named, isDeepLink: true }]]

test.each([
  [['order', '421', '17'], section({ sectionId: '17', sectionName: '' })],
  [['', '', '17'], section({ sectionId: '17', sectionName: '' })],
  [['products', '', 'thin-crust'], section({ slug: 'thin-crust', apiDriven: true })],
  [['order', '421', '-1', '204'], item({ sectionId: '-1', itemId: '204' })],
  [['product-detail', '', '', 'margherita'], item({ slug: 'margherita' })],
  [['', '421'], []],
])('the link %j opens %j, once', (deepLinkBusinessUri, opened) => {
  resetAppState({ currentStoreData: outlet, deepLinkBusinessUri })
  followMenuLink()
  followMenuLink()
  expect(navigate.mock.calls).toEqual(opened)
  expect(openMenu).not.toHaveBeenCalled()
  expect(getAppState().deepLinkBusinessUri).toBeNull()
})

test.each([[['', '421', 'order']], [['order', '421']], [['order']]])('the link %j opens the menu, once', link => {
  resetAppState({ currentStoreData: outlet, deepLinkBusinessUri: link })
  followMenuLink()
  followMenuLink()
  expect(openMenu).toHaveBeenCalledTimes(1)
  expect(navigate).not.toHaveBeenCalled()
})

test.each([
  [['checkout', '421', '2'], 2],
  [['checkout', '421', '7'], 1],
  [['cart', '421', 'x'], 1],
  [['cart'], 1],
])('the link %j opens the cart with order type %s', async (deepLinkBusinessUri, orderType) => {
  await saveOrderType(1)
  resetAppState({ currentStoreData: outlet, deepLinkBusinessUri })
  followMenuLink()
  jest.advanceTimersByTime(200)
  expect(openCart).toHaveBeenCalledTimes(1)
  expect(await getOrderType()).toBe(orderType)
})

test.each([[['order', '421', '17']], [['cart', '421', '2']]])(
  'the link %j is dropped if a payment has begun while the menu was loading',
  async deepLinkBusinessUri => {
    await saveOrderType(1)
    resetAppState({ currentStoreData: outlet, deepLinkBusinessUri })
    jest.spyOn(payments, 'isPaymentOpen').mockReturnValueOnce(true)
    followMenuLink()
    expect(navigate).not.toHaveBeenCalled()
    expect([await getOrderType(), getAppState().deepLinkBusinessUri]).toEqual([1, null])
  },
)

test('links of a closed outlet are dropped, those of other outlets and tables stay pending, that of the wallet is followed', () => {
  resetAppState({ currentStoreData: { ...outlet, status: '0' }, deepLinkBusinessUri: ['order', '421', '17'] })
  followMenuLink()
  expect(getAppState().deepLinkBusinessUri).toBeNull()

  for (const deepLinkBusinessUri of [['order', '425', '17'], 'banyan-park']) {
    resetAppState({ currentStoreData: outlet, deepLinkBusinessUri })
    followMenuLink()
    expect(getAppState().deepLinkBusinessUri).toBe(deepLinkBusinessUri)
  }
  expect(navigate).not.toHaveBeenCalled()

  resetAppState({ currentStoreData: outlet, deepLinkBusinessUri: ['wallet'] })
  followPersonalLink()
  expect(getAppState()).toMatchObject({ goToWallet: true, deepLinkBusinessUri: null, disableLocationModal: true })
})

test.each([
  ['421', outlet, undefined],
  ['banyan-park', outlet, undefined],
  ['river-bend', outlet, 'river-bend'],
  ['river-bend', { ...outlet, status: '0' }, 'river-bend'],
  ['river-bend', '' as const, 'river-bend'],
])('findLinkedOutlet with a link to %s at the outlet %j returns %s', (name, currentStoreData, expected) => {
  resetAppState({ currentStoreData, deepLinkBusinessUri: ['order', name] })
  expect(findLinkedOutlet()).toBe(expected)
  resetAppState({ currentStoreData, deepLinkBusinessUri: name })
  expect(findLinkedOutlet()).toBe(expected)
})
