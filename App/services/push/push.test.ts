import { getAppState, resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { showNotification } from '../../platform/notifications'
import { phoneOs } from '../../platform/phoneOs'
import { deletePushToken, onBackgroundMessage, pushToken } from '../../platform/push'
import type { PushPayload } from '../../records/link'
import { fakeServer, LOST } from '../api/fakeServer'
import { saveCampaignData, saveUserData, setIsLoggedIn } from '../storage/storageHelpers'
import { expireCampaign } from './campaigns'
import { registerBackgroundPush } from './pushMessages'
import { handleTargetNotification } from './pushTargets'
import { forgetPushToken, savePushToken, setUpPushToken } from './pushToken'

jest.mock('../api/makeApiCall', () => jest.requireActual('../api/fakeServer'))
jest.mock('../../platform/notifications', () => ({
  showNotification: jest.fn(async () => {}),
  setBadge: jest.fn(async () => {}),
  onNotificationDismiss: jest.fn(),
}))
jest.mock('../../platform/push', () => ({
  onBackgroundMessage: jest.fn(),
  askPushPermission: async () => true,
  pushToken: jest.fn(),
  deletePushToken: jest.fn(),
}))

const opened = jest.fn()
const moves = ['navigate', 'navigateAndReset'] as const
for (const move of moves) jest.spyOn(NavigationService, move).mockImplementation((...place) => opened(move, ...place))

const sentPaths = () => fakeServer.sent().map(({ url }) => new URL(url).pathname.slice(1))

beforeEach(async () => {
  jest.clearAllMocks()
  fakeServer.planReply('', { status: 1 })
  await saveUserData({ contactId: '7', phone: '9876543210', token: 'secret' })
  await setIsLoggedIn(true)
  await saveCampaignData({ campaign_id: null, timestamp: null, reset_time: null })
})

test.each<[PushPayload, unknown[]]>([
  [{ tg: 'order', url: '900' }, ['navigate', 'TrackOrder', { orderId: '900' }]],
  [
    { tg: 'web', url: 'https://a.test', title: 'News' },
    ['navigate', 'WebViewScreen', { title: 'News', url: 'https://a.test' }],
  ],
  [{ tg: 'outlet', url: 'Mysuru' }, ['navigateAndReset', 'StoreSelectorScreenNew', { locality: 'Mysuru' }]],
  [{ tg: 'menu' }, ['navigateAndReset', 'HomeScreen']],
])('the target %j opens %j', async (data, place) => {
  await handleTargetNotification({ data }, false)
  expect(opened.mock.calls).toEqual([place])
})

test('a message about the order on the screen loads it again, and doesn’t open its page a second time', async () => {
  resetAppState()
  const routes = [{ name: 'HomeScreen' }, { name: 'TrackOrder', params: { orderId: 900, src: 'pastOrderFeed' } }]
  const navigator = jest
    .spyOn(NavigationService, 'getNavigator')
    .mockReturnValue({ getRootState: () => ({ routes }) } as never)
  for (const url of ['900', '901']) await handleTargetNotification({ data: { tg: 'order', url } }, false)
  navigator.mockRestore()
  expect(opened.mock.calls).toEqual([['navigate', 'TrackOrder', { orderId: '901' }]])
  expect(getAppState().refreshHome).toBe(true)
})

test.each<[PushPayload, string[]]>([
  [{ tg: 'section', sectionId: '12' }, ['', '', '12']],
  [{ tg: 'section', slug: 'wings' }, ['products', '', 'wings']],
  [{ tg: 'item', sectionId: '12', itemId: '77' }, ['order', '', '12', '77']],
  [{ tg: 'item', slug: 'margherita' }, ['product-detail', '', '', 'margherita']],
  [{ tg: 'category', categoryId: 'sides' }, ['products', '', 'sides']],
  [{ tg: 'outlet_menu', url: '431' }, ['order', '431']],
])('the target %j makes the home screen follow the link %j', async (data, link) => {
  await handleTargetNotification({ data }, false)
  expect(getAppState().deepLinkBusinessUri).toEqual(link)
})

test.each([
  ['android', 'order', ['navigate', 'LoginScreen', { showHome: true, nextRoute: 'order_detail' }]],
  ['android', 'outlet_menu', ['navigateAndReset', 'LoginScreen', { nextRoute: 'current location' }]],
  ['ios', 'outlet_menu', ['navigateAndReset', 'HomeScreen']],
] as const)('signed out on %s, the target "%s" opens %j', async (system, tg, place) => {
  jest.mocked(phoneOs).mockReturnValue(system)
  await setIsLoggedIn(false)
  await handleTargetNotification({ data: { tg, url: '900' } }, false)
  jest.mocked(phoneOs).mockReturnValue('android')
  expect(opened.mock.calls).toEqual([place])
})

test.each(['web', 'order', 'menu', 'outlet', 'outlet_menu', 'wallet', 'locker'])(
  'during a payment, the target "%s" opens nothing: it would end the payment or hide its outcome',
  async tg => {
    resetAppState()
    const before = getAppState()
    const payment = { getRootState: () => ({ routes: [{ name: 'PaymentGatewayScreen' }] }) }
    const navigator = jest.spyOn(NavigationService, 'getNavigator').mockReturnValue(payment as never)
    await handleTargetNotification({ data: { tg, url: '900' } }, false)
    navigator.mockRestore()
    expect(opened).not.toHaveBeenCalled()
    expect(getAppState()).toEqual(before)
  },
)

test('a campaign is reported once, and again after it has expired', async () => {
  const message = { data: { tg: 'home', campaign_id: '31', ttl: '30' } }
  const press = async () => {
    await Promise.all([handleTargetNotification(message, false), handleTargetNotification(message, false)])
    await saveUserData({ contactId: '7', phone: '9876543210', token: 'secret' }) // gives the report time to start
    await new Promise(resolve => setTimeout(resolve, 0))
  }
  await press()
  await press()
  expect(sentPaths()).toEqual(['crm_api/track/push/campaign/click'])
  await saveCampaignData({ campaign_id: '31', timestamp: Date.now() - 31 * 60_000, reset_time: 30 })
  await expireCampaign()
  await press()
  expect(sentPaths()).toHaveLength(2)
})

test('in the background, messages are shown unless they are expired, silent or already visible, and campaigns are reported', async () => {
  registerBackgroundPush()
  const [take] = jest.mocked(onBackgroundMessage).mock.calls[0]
  await take({ data: { title: 'Two for one', campaign_id: '31' } })
  await take({ data: { title: 'Too late', campaign_id: '32', expirytime: '1600000000' } })
  await take({ data: { tg: 'silent', title: 'For the app alone' } })
  await take({ data: { title: 'The phone has shown it' }, isShownBySystem: true })
  expect(jest.mocked(showNotification).mock.calls.map(([{ title }]) => title)).toEqual(['Two for one'])
  expect(sentPaths()).toEqual(['api/track-event', 'api/track-event'])
})

test('a push token is registered until the server has confirmed it, and again when it changes', async () => {
  fakeServer.planReply('', LOST)
  await savePushToken('a')
  await savePushToken('a')
  fakeServer.planReply('', { status: 1 })
  await savePushToken('a')
  await new Promise(resolve => setTimeout(resolve, 0))
  await savePushToken('a')
  expect(sentPaths()).toHaveLength(3)
  await savePushToken('b')
  expect(sentPaths()).toHaveLength(4)
})

test('after a sign-out without a connection, messages are ignored and the next customer gets a new token', async () => {
  let token = 'first'
  jest.mocked(pushToken).mockImplementation(async () => token)
  jest.mocked(deletePushToken).mockRejectedValue(new Error('offline'))
  await setUpPushToken()
  await forgetPushToken()
  registerBackgroundPush()
  await jest.mocked(onBackgroundMessage).mock.lastCall![0]({ data: { title: 'Asha, your pizza is on its way' } })
  expect(showNotification).not.toHaveBeenCalled()
  jest.mocked(deletePushToken).mockImplementation(async () => void (token = 'second'))
  await setUpPushToken()
  await setUpPushToken()
  expect(fakeServer.sent().map(({ fields }) => fields.fcm_id)).toEqual(['first', 'second'])
})
