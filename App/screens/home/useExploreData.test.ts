/*
 * Tests the hook behind the home screen against a hand-made server. Calls to the API end up in a
 * shared list of open requests, and a test picks one out and answers or fails it when it likes,
 * which lets replies arrive late or out of order. The usual path is to open the hook with a given
 * app state, answer its requests, then check the rows, the app state and the navigation. The list
 * and the mocks are shared by the tests, so opening the hook clears them first.
 */
import { act, renderHook } from '@testing-library/react-native'
import {
  UPDATE_CURRENT_STORE,
  UPDATE_DEEP_LINK_BUSINESS_URI,
  UPDATE_IS_LOGGED_IN,
  UPDATE_USER_DATA,
} from '../../core/AppActionTypes'
import { dispatchAction, getAppState, resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { showDialog } from '../../platform/dialogs'
import { loadMenuFeed } from '../../services/menu/menuFeed'
import { setAddedMenuItems } from '../../services/storage/storageHelpers'
import { useExploreData } from './useExploreData'

jest.mock('../../services/menu/menuFeed', () => ({ loadMenuFeed: jest.fn(async () => {}) }))
// Jest lifts this call above the imports and lets its factory use outside names only if they begin
// with "mock". `mockSend` is a function declaration, so it already exists when the factory runs;
// `mockRequests` is touched only once a call is made.
jest.mock('../../services/api/makeApiCall', () => ({ makeApiCall: jest.fn(mockSend) }))
jest.mock('../../platform/dialogs')
const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation()

type Request = { url: string; onSuccess: (reply: unknown) => void; onFailure: (error: Error) => void }
const mockRequests: Request[] = []
async function mockSend(_: string, url: string, onSuccess: Request['onSuccess'], onFailure: Request['onFailure']) {
  mockRequests.push({ url, onSuccess, onFailure })
}
/** The oldest request to this address that has no answer yet. */
function take(path: string): Request {
  // Matches a part of the address and removes the request, so a second call with the same path
  // gets the next one. The error lists what is still open, which shows whether a request is
  // missing or just has another address.
  const place = mockRequests.findIndex(({ url }) => url.includes(path))
  if (place < 0) throw new Error(`Nothing was asked of ${path}: ${mockRequests.map(({ url }) => url).join(', ')}`)
  return mockRequests.splice(place, 1)[0]
}
const wasAsked = (path: string) => mockRequests.some(({ url }) => url.includes(path))
const answer = (path: string, reply: object) => act(async () => take(path).onSuccess(reply))
const fail = (path: string) => act(async () => take(path).onFailure(new Error('Network Error')))

// The saved cart outlives a reset of the app state. Tests that press a button in the question save
// a cart first; the others at most put one in the app state.
beforeEach(() => setAddedMenuItems([]))
/** Presses this button of the question about the cart. */
const answerQuestion = (text: string) =>
  act(async () => {
    // The buttons are the third argument of the latest dialog. A missing dialog or button makes
    // the test fail here.
    const [, , buttons] = jest.mocked(showDialog).mock.lastCall!
    buttons.find(button => button.text === text)!.onPress!()
  })

const openLink = (deepLinkBusinessUri: string[]) =>
  act(async () => dispatchAction({ type: UPDATE_DEEP_LINK_BUSINESS_URI, deepLinkBusinessUri }))

const park = { id: '421', slug: 'banyan-park', locality: 'Banyan Park' }
const river = { id: '422', slug: 'river-bend', locality: 'River Bend' }
const feedOf = (name: string) => ({ feed: [{ id: name, action_type: '59' }] })
const line = { itemId: '1' }

/**
 * Clearing comes before the render, so the lists hold just what this hook asks for. A hook opened
 * earlier in the same test isn't unmounted, and a request already taken from the list can still be
 * answered. The empty act lets work that was started on mount settle.
 */
async function openFeed(state: Parameters<typeof resetAppState>[0] = {}) {
  mockRequests.length = 0
  jest.clearAllMocks()
  resetAppState({ currentStoreData: park, ...state })
  const { result } = renderHook(useExploreData)
  await act(async () => {})
  return { feed: result, rows: () => result.current.page.rows.map(({ id }) => id) }
}

test('after a change of outlet an older answer brings back neither the feed nor the outlet', async () => {
  await openFeed()
  // Taken out before the second opening empties the list, so that both can be answered after the
  // outlet has changed.
  const lateFeed = take('feed_5_421')
  const latePerson = take('getFeedPersonalData/5/421')

  const { rows } = await openFeed({ currentStoreData: river })
  await answer('feed_5_422', feedOf('river'))
  await answer('getFeedPersonalData/5/422', { bDetails: river })
  // The late answers carry another outlet, a header and coins; the check below shows that none of
  // them reached the app state.
  await act(async () => {
    lateFeed.onSuccess({ feed: [{ id: 'park header', action_type: '6' }] })
    latePerson.onSuccess({ bDetails: park, wallet_details: [{ available: '900' }] })
  })
  expect(rows()).toEqual(['river'])
  expect(getAppState()).toMatchObject({ currentStoreData: { id: '422' }, headerResponse: null, bvCoinsValue: null })
})

test('of two loads of one outlet the newer one counts', async () => {
  const { feed, rows } = await openFeed()
  act(() => feed.current.refresh())
  // Two requests for the same address are open now, and the first one found is the older. Once it
  // is set aside, the answer on the next line goes to the newer.
  const older = take('feed_5_421')
  await answer('feed_5_421', feedOf('newer'))
  await act(async () => older.onSuccess(feedOf('older')))
  expect(rows()).toEqual(['newer'])
})

test('an answer for the last customer is nobody else’s, and whoever signs in gets one', async () => {
  await openFeed({ isLoggedIn: true, userData: { contactMappingId: 7 } })
  // Both changes go into one act, as signing out clears the flag and the customer together.
  await act(async () => {
    dispatchAction({ type: UPDATE_IS_LOGGED_IN, isLoggedIn: false })
    dispatchAction({ type: UPDATE_USER_DATA, userData: null })
  })
  // This request was sent for customer 7. If its answer counted, the app would show 900 coins and
  // force a logout on somebody who is already signed out.
  await answer('getFeedPersonalData', { wallet_details: [{ available: '900' }], force_logout: 1 })
  expect(getAppState()).toMatchObject({ bvCoinsValue: null, forceLogout: false })

  await act(async () => dispatchAction({ type: UPDATE_IS_LOGGED_IN, isLoggedIn: true }))
  await answer('getFeedPersonalData', { wallet_details: [{ available: '40' }], force_logout: 1 })
  expect(getAppState()).toMatchObject({ bvCoinsValue: '40', forceLogout: true })
})

test('a link to another outlet loads that one alone, leaves the old cart behind, and is followed once', async () => {
  await setAddedMenuItems([line])
  const { rows } = await openFeed({ addedMenuItems: [line], deepLinkBusinessUri: ['order', 'river-bend', '17'] })
  // In this test the question is answered before the outlet is looked up. Until the lookup has its
  // answer, neither a feed nor a menu may be requested, because they would belong to the outlet
  // that is being left.
  await answerQuestion('Go on')
  expect(wasAsked('feed_5_')).toBe(false)
  expect(loadMenuFeed).not.toHaveBeenCalled()

  await answer('getFeedPersonalData/5/river-bend', { bDetails: river })
  expect(getAppState()).toMatchObject({ currentStoreData: river, addedMenuItems: [], deepLinkBusinessUri: null })
  // Comparing the whole list of calls proves that the link was followed once. Its third part, 17,
  // arrives as the section.
  expect(navigate.mock.calls).toEqual([['ExploreMenuSectionsScreen', expect.objectContaining({ sectionId: '17' })]])
  await answer('feed_5_422', feedOf('river'))
  expect(rows()).toEqual(['river'])
})

test('who would rather keep the cart stays at the outlet', async () => {
  await setAddedMenuItems([line])
  const { feed, rows } = await openFeed({ addedMenuItems: [line], deepLinkBusinessUri: ['order', 'river-bend', '17'] })
  // Asking for personal data while the question is open must not send anything, since the outlet
  // isn't decided yet.
  await act(async () => feed.current.loadPersonalData())
  expect(mockRequests).toEqual([])
  await answerQuestion('Keep it')
  await answer('feed_5_421', feedOf('park'))
  expect(rows()).toEqual(['park'])
  expect(getAppState()).toMatchObject({ currentStoreData: park, addedMenuItems: [line], deepLinkBusinessUri: null })
})

// The second column holds functions, because the request that they answer doesn't exist until the
// link has been opened.
test.each([
  ['does not know the outlet', () => answer('getFeedPersonalData/5/nowhere', { status: 0 })],
  ['gives no answer', () => fail('getFeedPersonalData/5/nowhere')],
])('when the platform %s, the link is dropped and the current outlet stays, with its cart', async (_, reply) => {
  const { feed, rows } = await openFeed({ addedMenuItems: [line] })
  await answer('feed_5_421', feedOf('park'))
  await answer('getFeedPersonalData/5/421', { bDetails: park })
  await openLink(['order', 'nowhere', '17'])
  // The rows are hidden while the link is looked up. Once it has been dropped, the current
  // outlet's feed is requested anew and brings them back.
  expect(rows()).toEqual([])
  await reply()
  await answer('feed_5_421', feedOf('park'))
  expect(rows()).toEqual(['park'])
  expect(getAppState()).toMatchObject({ currentStoreData: park, addedMenuItems: [line], deepLinkBusinessUri: null })
  expect(navigate).not.toHaveBeenCalled()
  // Orders on their way, the coins and the order types of this outlet
  await answer('getFeedPersonalData/5/421', { bDetails: park, active_orders: [{ orderId: '900' }] })
  expect(feed.current.personalData.runningOrders).toEqual([{ orderId: '900' }])
})

test('an answer without a feed is a failure that can be tried again', async () => {
  const { feed, rows } = await openFeed()
  // An empty array stands for a successful reply that lacks the `feed` field.
  await answer('feed_5_421', [])
  expect(feed.current.page.failure).toBeDefined()
  await act(async () => feed.current.refresh())
  await answer('feed_5_421', feedOf('park'))
  expect(feed.current.page.failure).toBeUndefined()
  expect(rows()).toEqual(['park'])
})

test('a refresh while the outlet of a link is looked up does not leave the page empty', async () => {
  const { feed, rows } = await openFeed({ deepLinkBusinessUri: ['order', '422', '17'] })
  // Sends a second lookup while the first is open. The first answer is overtaken and may not use
  // up the link; the second one must still lead to the feed of 422.
  await act(async () => feed.current.loadPersonalData())
  const overtaken = take('getFeedPersonalData/5/422')
  await act(async () => overtaken.onSuccess({ bDetails: river }))
  await answer('getFeedPersonalData/5/422', { bDetails: river })
  await answer('feed_5_422', feedOf('river'))
  expect(rows()).toEqual(['river'])
})

test('a closed outlet that was picked from a list stays closed when its record comes anew', async () => {
  // The clock stands at 9:00. nextTick and setImmediate stay real, so that awaited work isn't held
  // up by the fake clock.
  jest.useFakeTimers({ now: new Date('2026-03-09T09:00:00+05:30'), doNotFake: ['nextTick', 'setImmediate'] })
  const hours = {
    onlineOrdersStartHours: 11,
    onlineOrdersStartMins: 0,
    onlineOrdersEndHours: 23,
    onlineOrdersEndMins: 0,
  }
  const closedAfter = async (former: object, record: object) => {
    await openFeed({ currentStoreData: { ...park, ...former } })
    await answer('getFeedPersonalData', { bDetails: { ...park, ...record } })
    return (getAppState().currentStoreData || {}).outlet_closed
  }
  // At 9:00 an outlet that opens at 11 keeps its '1', while one that opens at 8 changes to '0'. A
  // record without hours leaves the flag alone, and an outlet that had no flag doesn't get one.
  expect(await closedAfter({ outlet_closed: '1' }, hours)).toBe('1')
  expect(await closedAfter({ outlet_closed: '1' }, { ...hours, onlineOrdersStartHours: 8 })).toBe('0')
  expect(await closedAfter({ outlet_closed: '1' }, {})).toBe('1')
  expect(await closedAfter({}, hours)).toBeUndefined()
})

test('a failed feed says so until it is asked for again; the page that was pulled down stays meanwhile', async () => {
  const { feed, rows } = await openFeed()
  await fail('feed_5_421')
  expect(feed.current).toMatchObject({ isLoading: false, page: { failure: { message: 'Network Error' } } })
  act(() => feed.current.refresh())
  // With no rows to show, a new try counts as loading and removes the failure at once. The later
  // refresh, with rows on the page, doesn't count as loading.
  expect(feed.current).toMatchObject({ isLoading: true, page: { failure: undefined } })
  await answer('feed_5_421', feedOf('park'))
  act(() => feed.current.refresh())
  expect(feed.current.isLoading).toBe(false)
  expect(rows()).toEqual(['park'])
  expect(loadMenuFeed).toHaveBeenCalledTimes(1)
})

describe('with a screen open above the home screen', () => {
  let routes: { name: string }[]
  /** The outlet that was current when the screen was closed */
  let leftAt: unknown
  beforeEach(async () => {
    routes = [{ name: 'HomeScreen' }, { name: 'CartScreenV2' }]
    leftAt = undefined
    // A minimal navigator: closing screens keeps the first route and notes which outlet was
    // current at that moment, so a test can check the order of the two steps.
    const navigator = {
      isReady: () => true,
      getRootState: () => ({ routes }),
      dispatch() {
        leftAt = (getAppState().currentStoreData || {}).id
        routes = routes.slice(0, 1)
      },
    }
    NavigationService.setTopLevelNavigator(navigator as unknown as ReturnType<typeof NavigationService.getNavigator>)
    await openFeed({ addedMenuItems: [line] })
    // Drops the requests from opening the hook, so what is in the list afterwards comes from the
    // link.
    mockRequests.length = 0
  })
  afterEach(() => NavigationService.setTopLevelNavigator(null))

  test('a link to another outlet closes the cart before that one is current', async () => {
    await openLink(['', '422'])
    expect(routes).toEqual([{ name: 'HomeScreen' }])
    // The customer is quick and opens the cart once more.
    routes = [{ name: 'HomeScreen' }, { name: 'CartScreenV2' }]
    // Cleared so that the check below can only be met by the second closing, the one after the
    // reply. It must still see 421, as the cart has to go before 422 becomes current.
    leftAt = undefined
    await answer('getFeedPersonalData/5/422', { bDetails: river })
    expect(routes).toEqual([{ name: 'HomeScreen' }])
    expect(leftAt).toBe('421')
    expect(getAppState()).toMatchObject({ currentStoreData: river, addedMenuItems: [] })
  })

  test('a link to the same outlet leaves the cart open', async () => {
    await openLink(['', '421'])
    expect(leftAt).toBeUndefined()
  })

  test('nobody is called away from a payment by a link', async () => {
    // Has to be set before the link arrives, because the routes decide whether it is followed at
    // all.
    routes[1].name = 'PaymentGatewayScreen'
    await openLink(['order', '422', '17'])
    expect(mockRequests).toEqual([])
    expect(getAppState().deepLinkBusinessUri).toBeNull()
  })

  test('nor is who has begun to pay while the outlet was looked up', async () => {
    await openLink(['order', '422', '17'])
    routes = [{ name: 'HomeScreen' }, { name: 'PaymentGatewayScreen' }]
    await answer('getFeedPersonalData/5/422', { bDetails: river })
    // This value comes from closing the cart when the link was opened. The two routes that remain
    // show that the payment screen wasn't closed afterwards.
    expect(leftAt).toBe('421')
    expect(routes).toHaveLength(2)
    expect(getAppState()).toMatchObject({ currentStoreData: park, addedMenuItems: [line], deepLinkBusinessUri: null })
  })
})

test('the outlet can change without this tab, and then a refresh loads the one of now', async () => {
  const { feed } = await openFeed()
  await act(async () => dispatchAction({ type: UPDATE_CURRENT_STORE, currentStoreData: river }))
  // The hook was rendered with outlet 421, so the refresh has to read the outlet from the app
  // state at the time of the call.
  act(() => feed.current.refresh())
  expect(wasAsked('feed_5_422')).toBe(true)
})
