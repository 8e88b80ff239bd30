import { resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { registerOpenSheet } from '../../core/openSheets'
import { launchLink } from '../../platform/incomingLinks'
import { phoneOs } from '../../platform/phoneOs'
import { saveUserData, setIsLoggedIn } from '../storage/storageHelpers'
import { LinkManager } from './DeepLinkManager'
import { storeLinkBeforeChat } from './linkBeforeChat'

const web = 'http://sandbox.test'
const dispatch = jest.fn()
let manager: LinkManager
let reset: jest.SpyInstance

beforeEach(async () => {
  jest.useFakeTimers()
  dispatch.mockClear()
  reset = jest.spyOn(NavigationService, 'navigateAndReset').mockImplementation(() => {})
  jest.mocked(phoneOs).mockReturnValue('android')
  jest.mocked(launchLink).mockResolvedValue(null)
  await saveUserData({ token: 'secret' })
  await setIsLoggedIn(true)
  manager = new LinkManager()
  manager.setDispatch(dispatch)
})
afterEach(() => {
  jest.useRealTimers()
  jest.restoreAllMocks()
})

const settle = (time = 2000) => jest.advanceTimersByTimeAsync(time)
const targets = () =>
  dispatch.mock.calls.map(([action]) => action.deepLinkBusinessUri ?? action.deepLinkTableId).filter(Boolean)

test('of several links that arrive before the screens are ready, only the newest is followed', async () => {
  manager.handleURL({ url: `${web}/cart/baner` })
  manager.handleURL({ url: `${web}/Products/Pizzas` })
  await settle()
  expect(dispatch).not.toHaveBeenCalled()
  manager.setNavigationReady(true)
  await settle()
  expect(targets()).toEqual([['products', '', 'pizzas']])
})

test.each([
  ['brivola:///cart/baner/2', [['cart', 'baner', '2']]],
  ['brivola://cart/baner/2', []],
  ['http://dine.sandbox.test/5/421/T7', ['421', 't7']],
  [`${web}/order/baner?id=%zz`, []],
  [`${web}/wb_login/AbC`, []],
])('the link %s gives the screens the targets %j', async (url, expected) => {
  manager.setNavigationReady(true)
  manager.handleURL({ url })
  await settle()
  expect(targets()).toEqual(expected)
})

test('for a signed-out customer, a table link waits for the sign-in on Android, but not on an iPhone', async () => {
  await setIsLoggedIn(false)
  manager.setNavigationReady(true)
  manager.handleURL({ url: 'http://dine.sandbox.test/5/421/t7' })
  await settle()
  expect(reset).toHaveBeenCalledWith('LoginScreen', { nextRoute: 'current location' })
  expect(targets()).toEqual(['421', 't7'])

  dispatch.mockClear()
  reset.mockClear()
  jest.mocked(phoneOs).mockReturnValue('ios')
  manager.handleURL({ url: 'http://dine.sandbox.test/5/421/t7' })
  await settle()
  expect(targets()).toEqual(['421', 't7'])
  expect(reset).not.toHaveBeenCalled()
})

test('a link to a locality opens the outlet selector', async () => {
  manager.setNavigationReady(true)
  manager.handleURL({ url: `${web}/store-locator/baner` })
  await settle()
  expect(reset).toHaveBeenCalledWith('StoreSelectorScreenNew', { locality: 'baner' })
})

test.each([
  `${web}/store-locator`,
  `${web}/store-locator/pune/baner`,
  `${web}/order/baner`,
  `${web}/order/baner?itemid=9`,
  `${web}/cart/baner`,
  `${web}/products/pizzas`,
  `${web}/product-detail/farmhouse`,
  `${web}/wallet`,
  `${web}/promo-codes`,
  `${web}/download-app`,
  `${web}/wb_login/AbC`,
  'http://dine.sandbox.test/5/421/t7',
])('during a payment, the link %s changes nothing, and it is not followed afterwards', async url => {
  await setIsLoggedIn(false)
  const closeSheet = jest.fn()
  const end = registerOpenSheet(closeSheet)
  manager.setNavigationReady(true)
  const openScreens = jest.spyOn(NavigationService, 'getNavigator')
  openScreens.mockReturnValue({ getRootState: () => ({ routes: [{ name: 'PaymentGatewayScreen' }] }) } as never)
  manager.handleURL({ url })
  await settle()
  openScreens.mockReturnValue(null)
  manager.setNavigationReady(true)
  await settle()
  end()
  expect([dispatch, reset, closeSheet].flatMap(({ mock }) => mock.calls)).toEqual([])
})

test.each([`${web}/wb_login/AbC`, 'brivola:///wb_login/AbC'])(
  'the splash screen gets the sign-in link %s',
  async link => {
    jest.mocked(launchLink).mockResolvedValue(link)
    expect(await manager.processInitialURL()).toEqual({ type: 'wb_login', token: 'AbC' })
    manager.setNavigationReady(true)
    await settle()
    expect(dispatch).not.toHaveBeenCalled()
  },
)

test.each([
  [10, ['421', 't7']],
  [90, []],
])(
  '%i minutes after the customer went to the chat, a sign-in link goes on with the table %j',
  async (minutes, table) => {
    resetAppState({ deepLinkBusinessUri: '421', deepLinkUrl: 'http://dine.sandbox.test/5/421/t7' })
    storeLinkBeforeChat()
    await settle(minutes * 60_000)
    jest.mocked(launchLink).mockResolvedValue(`${web}/wb_login/AbC`)
    expect(await manager.processInitialURL()).toEqual({ type: 'wb_login', token: 'AbC' })
    expect(targets()).toEqual(table)

    dispatch.mockClear()
    await manager.processInitialURL()
    expect(targets()).toEqual([])
  },
)

test.each([
  [`${web}/store-locator/Mysuru`, true],
  ['brivola:///store-locator', true],
  [`${web}/store-locator/pune/baner`, false],
  [`${web}/store-locator/%zz`, false],
  [`${web}/cart/baner`, false],
])('the launch link %s opens the outlet selector in place of the splash screen: %s', async (link, expected) => {
  jest.mocked(launchLink).mockResolvedValue(link)
  expect(await manager.processInitialURL()).toBeUndefined()
  expect(manager.opensOutletSelector).toBe(expected)
})

describe('when an iPhone returns to the app', () => {
  beforeEach(() => {
    jest.mocked(phoneOs).mockReturnValue('ios')
    jest.mocked(launchLink).mockResolvedValue(`${web}/cart/baner`)
  })
  const leaveAndReturn = async () => {
    manager.handleAppStateChange('background')
    manager.handleAppStateChange('active')
    await settle()
  }

  test('a missed launch link is followed once', async () => {
    await leaveAndReturn()
    expect(targets()).toEqual([['cart', 'baner']])
    await leaveAndReturn()
    expect(targets()).toHaveLength(1)
  })

  test('a launch link that was followed at the start is not followed again', async () => {
    void manager.processInitialURL()
    await settle()
    expect(targets()).toHaveLength(1)
    await leaveAndReturn()
    expect(targets()).toHaveLength(1)
  })
})
