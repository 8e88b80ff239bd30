/*
 * Tests the home screen's hook, and the preloading that can run ahead of it, against a fake
 * server. The module that sends API calls is replaced by that server, so a test can wait for a
 * request, reply to it, lose the reply, or count what was sent. Most tests open the hook with a
 * chosen app state, steer the replies and then check rows, app state, dialogs and navigation. Menu
 * loading, dialogs and navigation are mocks, and the calls they record are cleared each time the
 * hook is opened by the shared helper. Data saved in storage isn't reset by that helper, so tests
 * that sign a customer in there undo it themselves.
 */
import { act, render, renderHook } from '@testing-library/react-native'
import { Activity } from 'react'
import {
  UPDATE_CURRENT_STORE,
  UPDATE_DEEP_LINK_BUSINESS_URI,
  UPDATE_DEEP_LINK_TABLE_ID,
  UPDATE_IS_LOGGED_IN,
  UPDATE_USER_DATA,
} from '../../core/AppActionTypes'
import { dispatchAction, getAppState, resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { onForeground } from '../../platform/appLifecycle'
import { showDialog } from '../../platform/dialogs'
import { onToast } from '../../platform/toasts'
import { fakeServer, LOST } from '../../services/api/fakeServer'
import { ensureMenu, loadMenuFeed, refreshMenu } from '../../services/menu/menuFeed'
import { saveUserData, setAddedMenuItems, setIsLoggedIn } from '../../services/storage/storageHelpers'
import { preloadHome } from './homePreload'
import { useExploreData } from './useExploreData'

// The hook's calls and the `fakeServer` that the tests import come from the same module, so
// replies given here reach the hook.
jest.mock('../../services/api/makeApiCall', () => jest.requireActual('../../services/api/fakeServer'))
// The menu is replaced by promises that resolve at once; the tests look at how often these
// functions were called.
jest.mock('../../services/menu/menuFeed', () => ({
  loadMenuFeed: jest.fn(async () => {}),
  ensureMenu: jest.fn(async () => true),
  refreshMenu: jest.fn(async () => true),
}))
// The test of a required update depends on this build number being lower than the one in its
// reply.
jest.mock('../../platform/appUpdate', () => ({ installedBuild: () => 1 }))
jest.mock('../../platform/dialogs')
const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation()

beforeEach(() => setAddedMenuItems([]))
// Runs after a failed test too, so a fake clock or navigator doesn't leak into the next one.
afterEach(() => {
  jest.useRealTimers()
  NavigationService.setTopLevelNavigator(null)
})

const pressInDialog = (text: string) =>
  act(async () => {
    // lastCall is the most recent dialog, and its third argument holds the buttons.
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
 * Mocks and app state are cleared before the render, so recorded calls belong to this opening.
 * clearAllMocks forgets calls but keeps implementations, so the mocked menu still resolves. `rows`
 * reads the result when it is called and therefore sees the latest render.
 */
async function openFeed(state: Parameters<typeof resetAppState>[0] = {}) {
  jest.clearAllMocks()
  resetAppState({ currentStoreData: park, ...state })
  const { result } = renderHook(useExploreData)
  await act(async () => {})
  return { feed: result, rows: () => result.current.page.rows.map(({ id }) => id) }
}

test('a late reply for the previous outlet changes neither the feed nor the current outlet', async () => {
  await openFeed()
  // Keeps hold of both requests of the first outlet, to reply to them after the second outlet has
  // its data.
  const lateFeed = await fakeServer.receive('feed_5_421')
  const latePersonalData = await fakeServer.receive('getFeedPersonalData/5/421')

  const { rows } = await openFeed({ currentStoreData: river })
  await fakeServer.reply('feed_5_422', feedOf('river'))
  await fakeServer.reply('getFeedPersonalData/5/422', { bDetails: river })
  await lateFeed.reply({ feed: [{ id: 'park header', action_type: '6' }] })
  await latePersonalData.reply({ bDetails: park, wallet_details: [{ available: '900' }] })
  expect(rows()).toEqual(['river'])
  expect(getAppState()).toMatchObject({ currentStoreData: { id: '422' }, headerResponse: null, bvCoinsValue: null })
})

test('of two requests for one feed, the newer reply stays', async () => {
  const { feed, rows } = await openFeed()
  const older = await fakeServer.receive('feed_5_421')
  act(() => feed.current.refresh())
  await act(async () => {})
  // `sent` also lists requests that were received already, so index 1 is the one from the refresh.
  // It gets its reply first, and the older reply that follows must change nothing.
  await fakeServer.sent('feed_5_421')[1].reply(feedOf('newer'))
  await older.reply(feedOf('older'))
  expect(rows()).toEqual(['newer'])
})

test('a required update is announced once the payment page has closed', async () => {
  let routes = [{ name: 'PaymentGatewayScreen' }]
  // Records the listeners that are added to the navigator, so that the test can announce a change
  // of routes itself.
  const addListener = jest.fn((_event: string, _listener: () => void) => () => {})
  NavigationService.setTopLevelNavigator({ getRootState: () => ({ routes }), addListener } as never)
  const { feed } = await openFeed()
  // The reply asks for build 2 while build 1 is installed, so an update is due. It is held back as
  // long as the payment page is among the routes.
  await fakeServer.reply('feed_5_421', { ...feedOf('home'), ver: { android: { AppVersion: '2.0', AppCode: 2 } } })
  expect(feed.current.newVersion).toBeNull()
  // The routes have to change before the listener is called, since the listener finds out from
  // them whether the payment is over.
  routes = []
  act(() => addListener.mock.lastCall![1]())
  expect(feed.current.newVersion).toBe('2.0')
})

test('a reply for the previous customer is dropped, and a customer who signs in gets their own', async () => {
  await openFeed({ isLoggedIn: true, userData: { contactMappingId: 7 } })
  // Signing out happens while the request of customer 7 is still open, so its reply arrives for
  // nobody.
  await act(async () => {
    dispatchAction({ type: UPDATE_IS_LOGGED_IN, isLoggedIn: false })
    dispatchAction({ type: UPDATE_USER_DATA, userData: null })
  })
  await fakeServer.reply('getFeedPersonalData', { wallet_details: [{ available: '900' }], force_logout: 1 })
  expect(getAppState()).toMatchObject({ bvCoinsValue: null, forceLogout: false })

  // The same kind of reply counts this time: the coins are stored as '40' and the forced logout is
  // passed on.
  await act(async () => dispatchAction({ type: UPDATE_IS_LOGGED_IN, isLoggedIn: true }))
  await fakeServer.reply('getFeedPersonalData', { wallet_details: [{ available: '40' }], force_logout: 1 })
  expect(getAppState()).toMatchObject({ bvCoinsValue: '40', forceLogout: true })
})

test('a link to another outlet loads only that one, clears the cart, and is followed once', async () => {
  await setAddedMenuItems([line])
  const { rows } = await openFeed({ addedMenuItems: [line], deepLinkBusinessUri: ['order', 'river-bend', '17'] })
  await fakeServer.reply('getFeedPersonalData/5/river-bend', { bDetails: river })
  // The outlet is known by now, but the question about the cart is still open. Requests for a feed
  // or a menu have to wait for the answer.
  expect(fakeServer.sent('feed_5_')).toEqual([])
  expect(loadMenuFeed).not.toHaveBeenCalled()

  await pressInDialog('Go on')
  await fakeServer.receive('feed_5_422')
  expect(getAppState()).toMatchObject({ currentStoreData: river, addedMenuItems: [], deepLinkBusinessUri: null })
  // One entry in the list of calls means that the link was followed once, with its third part as
  // the section.
  expect(navigate.mock.calls).toEqual([['ExploreMenuSectionsScreen', expect.objectContaining({ sectionId: '17' })]])
  await fakeServer.reply('feed_5_422', feedOf('river'))
  expect(rows()).toEqual(['river'])
})

test.each(['../../deleteAccountRequest?os=A#', '..%2f..%2FdeleteAccountRequest'])(
  'the outlet "%s" in a link can’t lead to another endpoint',
  async name => {
    // The outlet's name comes from the link and becomes part of an address. One value has plain
    // slashes, the other has encoded ones in both letter cases.
    await openFeed({ deepLinkBusinessUri: ['order', name] })
    const { url } = await fakeServer.receive('deleteAccountRequest')
    // URL resolves ".." parts, so a name that climbed up would lose the getFeedPersonalData part
    // of the path. Decoding then shows encoded slashes as well: after "/5/" the pattern allows no
    // slash before the end of the name, so the name has to remain a single part.
    const path = decodeURIComponent(new URL(url).pathname)
    expect(path).toMatch(/^\/client\/getFeedPersonalData\/5\/[^/]+deleteAccountRequest/)
  },
)

test('a link that names the current outlet in another way keeps the cart without a question', async () => {
  await setAddedMenuItems([line])
  // The current outlet has an id but no slug, so the link can't be recognised as the same outlet
  // until the record with id 421 arrives. After that the full record replaces the short one.
  await openFeed({
    currentStoreData: { id: '421' },
    addedMenuItems: [line],
    deepLinkBusinessUri: ['order', 'banyan-park'],
  })
  await fakeServer.reply('getFeedPersonalData/5/banyan-park', { bDetails: park })
  expect(showDialog).not.toHaveBeenCalled()
  expect(getAppState()).toMatchObject({ currentStoreData: park, addedMenuItems: [line], deepLinkBusinessUri: null })
})

test('a customer who keeps the cart stays at the outlet', async () => {
  await setAddedMenuItems([line])
  const { feed, rows } = await openFeed({ addedMenuItems: [line], deepLinkBusinessUri: ['order', 'river-bend', '17'] })
  await fakeServer.reply('getFeedPersonalData/5/river-bend', { bDetails: river })
  // With the question still open, asking for personal data adds no request; the lookup of the link
  // remains the single one.
  await act(async () => feed.current.loadPersonalData())
  expect(fakeServer.sent()).toHaveLength(1)
  await pressInDialog('Keep it')
  await fakeServer.reply('feed_5_421', feedOf('park'))
  expect(rows()).toEqual(['park'])
  expect(getAppState()).toMatchObject({ currentStoreData: park, addedMenuItems: [line], deepLinkBusinessUri: null })
})

// The middle column is the final reply to the lookup, and the last one is the toast that the
// customer should then see.
test.each([
  ['the server does not know', { status: 0 }, 'No outlet found!'],
  ['the server does not reply about', LOST, 'Something went wrong'],
])('a link to an outlet that %s is dropped without a question; outlet and cart stay', async (_, reply, text) => {
  const toasts: string[] = []
  const unsubscribe = onToast(({ text1 }) => toasts.push(text1))
  await setAddedMenuItems([line])
  const { feed, rows } = await openFeed({ addedMenuItems: [line] })
  await fakeServer.reply('feed_5_421', feedOf('park'))
  await fakeServer.reply('getFeedPersonalData/5/421', { bDetails: park })
  await openLink(['order', 'nowhere', '17'])
  // The old outlet's rows are hidden during the lookup, although its feed had been loaded.
  expect(rows()).toEqual([])
  // The app asks again before it gives up.
  await fakeServer.reply('getFeedPersonalData/5/nowhere', LOST)
  await fakeServer.reply('getFeedPersonalData/5/nowhere', reply)
  // Ends the subscription before the checks, so that a failing one doesn't leave it behind.
  unsubscribe()
  expect(toasts).toEqual([text])
  expect(showDialog).not.toHaveBeenCalled()
  // Dropping the link requests the current outlet's feed and personal data again, which is why
  // both get a second reply here.
  await fakeServer.reply('feed_5_421', feedOf('park'))
  expect(rows()).toEqual(['park'])
  expect(getAppState()).toMatchObject({ currentStoreData: park, addedMenuItems: [line], deepLinkBusinessUri: null })
  expect(navigate).not.toHaveBeenCalled()
  await fakeServer.reply('getFeedPersonalData/5/421', { bDetails: park, active_orders: [{ orderId: '900' }] })
  expect(feed.current.personalData.runningOrders).toEqual([{ orderId: '900' }])
})

test('if the order in the cart is a running one, because another phone has placed it, the cart is loaded again', async () => {
  await saveUserData({ contactMappingId: '50001', token: 'secret' })
  // The cart's line already belongs to order 900. When the same number comes back among the active
  // orders, the cart in the app is out of date and is requested once.
  await openFeed({ isLoggedIn: true, addedMenuItems: [{ ...line, isItemAddedToCart: true, orderId: '900' }] })
  await fakeServer.reply('getFeedPersonalData/5/421', { bDetails: park, active_orders: [{ orderId: '900' }] })
  expect(fakeServer.sent('client/cart')).toHaveLength(1)
  // The saved customer would otherwise still be there for the following tests.
  await saveUserData(null)
})

test('when a running order is rejected, the packs that it gives back are loaded, once', async () => {
  await saveUserData({ contactMappingId: '50001', token: 'secret' })
  await setIsLoggedIn(true)
  const { feed } = await openFeed({ isLoggedIn: true, currentStoreData: { ...park, package_locker: '1' } })
  // Replies to the open request, then starts a reload, so that the next call has a request to
  // reply to. The result is the number of requests for packs so far.
  const receiveOrder = async (deliveryStatus: string) => {
    await fakeServer.reply('getFeedPersonalData', { active_orders: [{ orderId: '900', deliveryStatus }] })
    await act(async () => feed.current.reloadPersonalData())
    return fakeServer.sent('myPacks').length
  }
  const counts = [await receiveOrder('1'), await receiveOrder('4'), await receiveOrder('4')]
  // Status '1' requests no packs. The change to '4' requests them, and the same '4' in the next
  // reply adds nothing, so it is the change that counts and not the status itself.
  expect(counts).toEqual([0, 1, 1])
  await setIsLoggedIn(false)
  await saveUserData(null)
})

test('a late reply for the previous outlet doesn’t lead to a table there', async () => {
  await openFeed()
  // The link and its table are dispatched together, as they belong to one visit. Here the link is
  // a plain string and not a list of parts.
  await act(async () => {
    dispatchAction({ type: UPDATE_DEEP_LINK_BUSINESS_URI, deepLinkBusinessUri: 'river-bend' })
    dispatchAction({ type: UPDATE_DEEP_LINK_TABLE_ID, deepLinkTableId: 't4' })
  })
  // This reply belongs to outlet 421, yet a table is already waiting to be checked. It must not
  // start the check; the one request that follows names 422.
  await fakeServer.reply('getFeedPersonalData/5/421', { bDetails: park })
  await fakeServer.reply('getFeedPersonalData/5/river-bend', { bDetails: river })
  const { url } = await fakeServer.receive('verifyTableList')
  expect(url).toContain('businessId=422')
})

// Losing the outlet's record doesn't stop the check of the table, so both cases go through the
// same steps.
test.each([
  ['with', { bDetails: park }],
  ['without', LOST],
])('%s the outlet’s record, the table of a link is checked, and the page is loading until then', async (_, reply) => {
  const { feed } = await openFeed({ deepLinkBusinessUri: '421', deepLinkTableId: 't4' })
  await fakeServer.reply('feed_5_421', feedOf('park'))
  // The feed has arrived, but the page goes on loading until the personal data and then the table
  // have been dealt with. Even a table that is turned down ends the loading.
  expect(feed.current.isLoading).toBe(true)
  await fakeServer.reply('getFeedPersonalData', reply)
  expect(feed.current.isLoading).toBe(true)
  await fakeServer.reply('t4', { status: 0 })
  expect(feed.current.isLoading).toBe(false)
})

// The messages tell the cases apart: a reply that came but held no feed, and a reply that never
// came.
test.each([
  ['a reply without a feed', [], 'The outlet has no feed'],
  ['no reply', LOST, 'No reply'],
])('after %s the feed can be requested again', async (_, reply, message) => {
  const { feed, rows } = await openFeed()
  await fakeServer.reply('feed_5_421', reply)
  expect(feed.current).toMatchObject({ isLoading: false, page: { failure: { message } } })
  await act(async () => feed.current.refresh())
  // There are no rows yet, so the refresh shows the page as loading and takes the failure away.
  expect(feed.current).toMatchObject({ isLoading: true, page: { failure: undefined } })
  await fakeServer.reply('feed_5_421', feedOf('park'))
  expect(rows()).toEqual(['park'])
})

test('a refresh keeps the rows, and loads the menu if its reply was lost', async () => {
  // Rejects one call only, the one made while the hook opens; later calls resolve again.
  jest.mocked(loadMenuFeed).mockRejectedValueOnce(new Error('Network Error'))
  const { feed, rows } = await openFeed()
  expect(ensureMenu).toHaveBeenCalledTimes(1)
  await fakeServer.reply('feed_5_421', feedOf('park'))
  await act(async () => feed.current.refresh())
  // A refresh with rows on the page runs quietly. It also goes through ensureMenu once more, which
  // makes up for the lost menu.
  expect(feed.current.isLoading).toBe(false)
  expect(rows()).toEqual(['park'])
  expect(ensureMenu).toHaveBeenCalledTimes(2)
})

test('lost personal data can be requested again', async () => {
  const { feed } = await openFeed()
  await fakeServer.reply('getFeedPersonalData', LOST)
  expect(feed.current.hasPersonalDataFailed).toBe(true)
  await act(async () => feed.current.loadPersonalData())
  await fakeServer.reply('getFeedPersonalData', { bDetails: park })
  expect(feed.current.hasPersonalDataFailed).toBe(false)
})

// The last column counts all requests for personal data, the one from opening included. So 1 means
// that the returns sent nothing, and 2 means that both returns together sent one. The second
// column is just a word for the title.
test.each([
  ['half a minute later', 'not', 30_000, {}, 1],
  ['two minutes later', 'once', 120_000, {}, 2],
  ['half a minute later, with a running order,', 'once', 30_000, { active_orders: [{ orderId: '900' }] }, 2],
])('two returns to the home screen %s load the outlet %s', async (_, _times, time, reply, count) => {
  const now = jest.spyOn(Date, 'now')
  const { feed } = await openFeed()
  await fakeServer.reply('getFeedPersonalData', { bDetails: park, ...reply })
  // Date.now still gives the real time while the argument is worked out; from then on it stands
  // still at that time plus the delay.
  now.mockReturnValue(Date.now() + time)
  await act(async () => {
    feed.current.refreshOnReturn()
    feed.current.refreshOnReturn()
  })
  expect(fakeServer.sent('getFeedPersonalData')).toHaveLength(count)
  now.mockRestore()
})

// The clock is fake, so that an hour can pass at once. Opening, replying and expanding happen
// before the jump; the tests then bring the app back to the foreground.
describe('after an hour in the background', () => {
  let feed: Awaited<ReturnType<typeof openFeed>>
  beforeEach(async () => {
    jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] })
    feed = await openFeed()
    await fakeServer.reply('feed_5_421', { feed: [...feedOf('park').feed, ...feedOf('offer').feed] })
    act(() => feed.feed.current.expandViewAll())
    jest.setSystemTime(Date.now() + 3600_000)
  })
  // Tells every listener registered since the hook was opened that the app is in front again.
  const comeBack = () => act(async () => jest.mocked(onForeground).mock.calls.forEach(([listener]) => listener(true)))
  const isExpanded = () => feed.feed.current.page.isViewAllExpanded

  test('the feed, the menu and the filters are loaded again, and rows that stay the same keep their records', async () => {
    // Kept to compare by identity: the reply holds an equal but new object, and the row on the
    // page should still be the old one, so that it needn't be drawn again.
    const [shown] = feed.feed.current.page.rows
    await comeBack()
    // The rows remain on show during this reload, so the page doesn't count as loading.
    expect(feed.feed.current.isLoading).toBe(false)
    await fakeServer.reply('feed_5_421', feedOf('park'))
    expect(feed.rows()).toEqual(['park'])
    expect(feed.feed.current.page.rows[0]).toBe(shown)
    expect([isExpanded(), jest.mocked(refreshMenu).mock.calls.length]).toEqual([true, 1])
    // One request for the filters comes from opening and one from the return. The second return
    // follows at once, when the data is fresh, and adds no request for the feed.
    expect(fakeServer.sent('getFilterList')).toHaveLength(2)
    await comeBack()
    expect(fakeServer.sent('feed_5_421')).toHaveLength(2)
  })

  test('a lost reply keeps the rows, and the next return tries again', async () => {
    await comeBack()
    await fakeServer.reply('feed_5_421', LOST)
    expect(feed.rows()).toEqual(['park', 'offer'])
    expect(feed.feed.current.page.failure).toBeUndefined()
    // No time passes between the two returns. The lost reply therefore can't have counted as a
    // load, or this return would send nothing.
    await comeBack()
    await fakeServer.reply('feed_5_421', feedOf('park'))
    expect(feed.rows()).toEqual(['park'])
  })
})

test('a refresh while a linked outlet is loading does not leave the page empty', async () => {
  const { feed, rows } = await openFeed({ deepLinkBusinessUri: ['order', '422', '17'] })
  // Asks for personal data in the middle of the lookup. The link must survive this, or the feed of
  // 422 would not be requested.
  await act(async () => feed.current.loadPersonalData())
  await fakeServer.reply('getFeedPersonalData/5/422', { bDetails: river })
  await fakeServer.reply('feed_5_422', feedOf('river'))
  expect(rows()).toEqual(['river'])
})

test('the opening hours of a new record decide whether an outlet from a list is closed', async () => {
  // Fixes the time at 9:00 for the comparisons below; nextTick and setImmediate stay real so that
  // awaited replies can arrive.
  jest.useFakeTimers({ now: new Date('2026-03-09T09:00:00+05:30'), doNotFake: ['nextTick', 'setImmediate'] })
  const hours = {
    onlineOrdersStartHours: 11,
    onlineOrdersStartMins: 0,
    onlineOrdersEndHours: 23,
    onlineOrdersEndMins: 0,
  }
  const closedAfter = async (previous: object, record: object) => {
    await openFeed({ currentStoreData: { ...park, ...previous } })
    await fakeServer.reply('getFeedPersonalData', { bDetails: { ...park, ...record } })
    return (getAppState().currentStoreData || {}).outlet_closed
  }
  // Nine o'clock lies before an opening at 11, so the flag stays '1'; with an opening at 8 it
  // becomes '0'. Without hours there is nothing to decide by, and the old flag stays. An outlet
  // without a flag gets none.
  expect(await closedAfter({ outlet_closed: '1' }, hours)).toBe('1')
  expect(await closedAfter({ outlet_closed: '1' }, { ...hours, onlineOrdersStartHours: 8 })).toBe('0')
  expect(await closedAfter({ outlet_closed: '1' }, {})).toBe('1')
  expect(await closedAfter({}, hours)).toBeUndefined()
})

describe('preloadHome', () => {
  async function preload() {
    resetAppState()
    // `void` keeps act from waiting for the preloading, whose replies are given in the next lines.
    await act(async () => void preloadHome(park))
    await fakeServer.reply('feed_5_421', feedOf('preloaded'))
    await fakeServer.reply('getFeedPersonalData/5/421', { bDetails: park })
  }

  test('gives the home screen its first rows, and nothing is requested twice', async () => {
    await preload()
    await act(async () => dispatchAction({ type: UPDATE_CURRENT_STORE, currentStoreData: park }))
    // Notes the number of rows in each render. A set that holds just 1 proves that the screen
    // didn't show an empty page first.
    const renderedRows: number[] = []
    renderHook(() => renderedRows.push(useExploreData().page.rows.length))
    await act(async () => {})
    expect(new Set(renderedRows)).toEqual(new Set([1]))
    // These counts include the requests of the preloading, so the hook has sent none of its own.
    expect(fakeServer.sent('feed_5_')).toHaveLength(1)
    expect(fakeServer.sent('getFeedPersonalData')).toHaveLength(1)
  })

  test('gives a prerendered home screen its rows when it opens, if they arrive after the first render', async () => {
    resetAppState()
    await act(async () => void preloadHome(park))
    await act(async () => dispatchAction({ type: UPDATE_CURRENT_STORE, currentStoreData: park }))
    let rows: unknown[] = []
    const Home = () => {
      rows = useExploreData().page.rows
      return null
    }
    // In hidden mode React renders the component without running its effects. The reply therefore
    // can't reach the rows until the screen turns visible and the effects run.
    const screen = (mode: 'hidden' | 'visible') => (
      <Activity mode={mode}>
        <Home />
      </Activity>
    )
    const { rerender } = render(screen('hidden'))
    await fakeServer.reply('feed_5_421', feedOf('preloaded'))
    expect(rows).toEqual([])
    rerender(screen('visible'))
    await act(async () => {})
    expect(rows).toMatchObject([{ id: 'preloaded' }])
  })

  test('gives the home screen its rows after a link to an unknown outlet', async () => {
    await preload()
    await act(async () => dispatchAction({ type: UPDATE_CURRENT_STORE, currentStoreData: park }))
    // The link is set before the hook is rendered, so the hook starts with a lookup although
    // preloaded rows are at hand. When the lookup fails, those rows appear without another reply
    // for the feed.
    await openLink(['order', 'nowhere'])
    const { result } = renderHook(useExploreData)
    await fakeServer.reply('getFeedPersonalData/5/nowhere', { status: 0 })
    expect(result.current).toMatchObject({ isLoading: false, page: { rows: [{ id: 'preloaded' }] } })
  })

  test('is dropped if another outlet becomes current', async () => {
    await preload()
    // The preloaded rows belong to 421. With 422 current, the first render has to be empty and not
    // show the rows of the wrong outlet.
    await act(async () => dispatchAction({ type: UPDATE_CURRENT_STORE, currentStoreData: river }))
    const { result } = renderHook(useExploreData)
    expect(result.current.page.rows).toEqual([])
    await fakeServer.reply('feed_5_422', feedOf('river'))
    expect(result.current.page.rows).toMatchObject([{ id: 'river' }])
  })

  test.each(['before', 'after'])('requests a reply again that was lost %s the home screen has opened', async time => {
    resetAppState()
    await act(async () => void preloadHome(park))
    // Holds the preloading's request, so that its reply can be lost at a chosen moment. Before the
    // opening the hook finds nothing to use; after it the hook may already be waiting for this
    // reply. Both cases must end in a new request.
    const request = await fakeServer.receive('feed_5_421')
    if (time === 'before') await request.reply(LOST)
    const { rows } = await openFeed()
    if (time === 'after') await request.reply(LOST)
    await fakeServer.reply('feed_5_421', feedOf('park'))
    expect(rows()).toEqual(['park'])
  })
})

describe('with a screen open above the home screen', () => {
  let routes: { name: string }[]
  /** The current outlet when the screen was closed */
  let closedAt: unknown
  beforeEach(async () => {
    routes = [{ name: 'HomeScreen' }, { name: 'CartScreenV2' }]
    closedAt = undefined
    // Stands in for the real navigator: `dispatch` closes everything above the first route and
    // remembers the outlet that was current then.
    const navigator = {
      isReady: () => true,
      getRootState: () => ({ routes }),
      dispatch() {
        closedAt = (getAppState().currentStoreData || {}).id
        routes = routes.slice(0, 1)
      },
    }
    NavigationService.setTopLevelNavigator(navigator as unknown as ReturnType<typeof NavigationService.getNavigator>)
    await openFeed({ addedMenuItems: [line] })
  })
  afterEach(() => NavigationService.setTopLevelNavigator(null))

  test('a link to another outlet closes the cart before that outlet is current', async () => {
    await openLink(['', '422'])
    await fakeServer.reply('getFeedPersonalData/5/422', { bDetails: river })
    expect(routes).toEqual([{ name: 'HomeScreen' }])
    // Seeing 421 here proves the order: the cart closes first and the outlet changes after that,
    // so the cart screen isn't shown with another outlet's data.
    expect(closedAt).toBe('421')
    expect(getAppState()).toMatchObject({ currentStoreData: river, addedMenuItems: [] })
  })

  test('a link to the current outlet leaves the cart open', async () => {
    await openLink(['', '421'])
    // Still undefined because nothing was dispatched to the navigator.
    expect(closedAt).toBeUndefined()
  })

  test('a link during a payment is dropped', async () => {
    // The payment is open before the link comes, so not even the lookup is sent.
    routes[1].name = 'PaymentGatewayScreen'
    await openLink(['order', '422', '17'])
    expect(fakeServer.sent('/422')).toEqual([])
    expect(getAppState().deepLinkBusinessUri).toBeNull()
  })

  test('a link is dropped if a payment begins before the reply', async () => {
    await openLink(['order', '422', '17'])
    // The payment begins between the lookup and its reply, so the routes have to be read again
    // when the reply arrives. Nothing is closed, and outlet and cart stay as they were.
    routes = [{ name: 'HomeScreen' }, { name: 'PaymentGatewayScreen' }]
    await fakeServer.reply('getFeedPersonalData/5/422', { bDetails: river })
    expect(closedAt).toBeUndefined()
    expect(routes).toHaveLength(2)
    expect(getAppState()).toMatchObject({ currentStoreData: park, addedMenuItems: [line], deepLinkBusinessUri: null })
  })
})

test('a refresh loads the current outlet, also if it has changed without this tab', async () => {
  const { feed } = await openFeed()
  // Changes the outlet in the app state directly, as another screen could. The refresh has to use
  // that outlet and not the one from the first render.
  await act(async () => dispatchAction({ type: UPDATE_CURRENT_STORE, currentStoreData: river }))
  act(() => feed.current.refresh())
  await act(async () => {})
  expect(fakeServer.sent('feed_5_422')).toHaveLength(1)
})
