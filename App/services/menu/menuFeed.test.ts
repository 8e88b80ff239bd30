import { afterPaint } from '../../core/afterPaint'
import { UPDATE_CURRENT_STORE } from '../../core/AppActionTypes'
import { dispatchAction, getAppState, resetAppState } from '../../core/AppContext'
import { registerOpenSheet } from '../../core/openSheets'
import type { MenuFeedResponse } from '../../records/menu'
import { fakeServer, LOST } from '../api/fakeServer'
import { loadMenuFeed, refreshMenu } from './menuFeed'

jest.mock('../api/makeApiCall', () => jest.requireActual('../api/fakeServer'))

/** Each test uses new outlets, because a menu is cached for a minute. */
let lastId = 0
const newOutlet = () => ({ id: String(++lastId), businessFeedVer: 'v2' })
const feedOf = (id: string): MenuFeedResponse => ({
  rows: { menu: [{ sectionId: id, items: [{ id }] }], templates: [{ templateId: 1 }], popular: [{ id }] },
})
const sectionShown = () => getAppState().menuFeedResponse?.[0].sectionId

test('loadMenuFeed shares one download between several calls, and downloads again after a minute', async () => {
  const outlet = newOutlet()
  resetAppState({ currentStoreData: outlet })
  const loads = [loadMenuFeed(outlet), loadMenuFeed({ ...outlet })]
  await fakeServer.reply('feed_', feedOf(outlet.id))
  expect(await Promise.all(loads)).toEqual([feedOf(outlet.id), feedOf(outlet.id)])
  expect(fakeServer.sent().map(({ url }) => url)).toEqual([expect.stringContaining(`v2/feed_${outlet.id}.json?v=`)])
  expect(getAppState()).toMatchObject({
    menuFeedResponse: feedOf(outlet.id).rows!.menu,
    toppingList: [{ templateId: 1 }],
    popularItems: [{ id: outlet.id }],
    menuSectionList: [{ sectionId: outlet.id, itemCount: 1, subSection: [] }],
  })

  jest.spyOn(Date, 'now').mockReturnValueOnce(Date.now() + 61_000)
  void loadMenuFeed(outlet)
  expect(fakeServer.sent()).toHaveLength(2)
})

test('loadMenuFeed clears the previous outlet’s menu at once and ignores its late reply', async () => {
  const [former, next] = [newOutlet(), newOutlet()]
  resetAppState({ currentStoreData: former })
  const first = loadMenuFeed(former)
  await fakeServer.reply('feed_', feedOf(former.id))
  await first
  expect(sectionShown()).toBe(former.id)

  jest.spyOn(Date, 'now').mockReturnValueOnce(Date.now() + 61_000)
  const late = loadMenuFeed(former)
  dispatchAction({ type: UPDATE_CURRENT_STORE, currentStoreData: next })
  const newest = loadMenuFeed(next)
  expect(getAppState()).toMatchObject({
    menuFeedResponse: null,
    toppingList: [],
    popularItems: [],
    menuSectionList: [],
  })
  await fakeServer.reply(`feed_${next.id}`, feedOf(next.id))
  await fakeServer.reply(`feed_${former.id}`, feedOf(former.id))
  await Promise.all([late, newest])
  expect(sectionShown()).toBe(next.id)
})

test('loadMenuFeed rejects without a menu and then tries again; an empty menu doesn’t replace the sections', async () => {
  const outlet = newOutlet()
  resetAppState({ currentStoreData: outlet })
  fakeServer.planReply('feed_', '<html>', LOST, feedOf(outlet.id), { rows: { menu: [] } })
  await expect(loadMenuFeed(outlet)).rejects.toThrow('The outlet has no menu')
  await expect(loadMenuFeed(outlet)).rejects.toThrow('Network Error')
  await loadMenuFeed(outlet)
  jest.spyOn(Date, 'now').mockReturnValueOnce(Date.now() + 61_000)
  await loadMenuFeed(outlet)
  expect(sectionShown()).toBe(outlet.id)
  expect(getAppState()).toMatchObject({ toppingList: [], menuSectionList: [] })
})

describe('refreshMenu', () => {
  const menuWith = (sp: string) => ({
    rows: {
      menu: [{ sectionId: '16', items: [{ id: '1601', sp }] }],
      templates: [{ templateId: 111, template: [{ id: '7', sp }] }],
    },
  })

  async function openMenu() {
    const outlet = newOutlet()
    resetAppState({ currentStoreData: outlet })
    const load = loadMenuFeed(outlet)
    await fakeServer.reply('feed_', menuWith('109'))
    await load
    jest.spyOn(Date, 'now').mockReturnValueOnce(Date.now() + 61_000)
    return getAppState()
  }
  function shownPrices() {
    const { menuFeedResponse: menu, toppingList } = getAppState()
    return [menu?.[0].items?.[0].sp, toppingList[0].template?.[0].sp]
  }

  test.each([
    ['a lost reply', LOST],
    ['an empty menu', { rows: { menu: [] } }],
  ])('keeps the previous menu after %s', async (_, reply) => {
    const { menuFeedResponse, toppingList } = await openMenu()
    const refresh = refreshMenu()
    await fakeServer.reply('feed_', reply)
    expect(await refresh).toBe(false)
    expect(getAppState()).toMatchObject({ menuFeedResponse, toppingList })
  })

  test('ignores a reply that comes after a change of outlet', async () => {
    await openMenu()
    const refresh = refreshMenu()
    const request = await fakeServer.receive('feed_')
    resetAppState({ currentStoreData: newOutlet() })
    await request.reply(menuWith('139'))
    await refresh
    expect(getAppState().menuFeedResponse).toBeNull()
  })

  test('replaces the menu of another outlet at once, even below an open sheet', async () => {
    await openMenu()
    dispatchAction({ type: UPDATE_CURRENT_STORE, currentStoreData: newOutlet() })
    const closeSheet = registerOpenSheet(() => {})
    const refresh = refreshMenu()
    await fakeServer.reply('feed_', { rows: { menu: [{ sectionId: '17' }] } })
    await refresh
    expect(sectionShown()).toBe('17')
    closeSheet()
  })

  test('leaves the menu of an open sheet until it is closed', async () => {
    await openMenu()
    const closeSheet = registerOpenSheet(() => {})
    const refresh = refreshMenu()
    await fakeServer.reply('feed_', menuWith('139'))
    await refresh
    expect(shownPrices()).toEqual(['109', '109'])
    closeSheet()
    await new Promise<void>(afterPaint)
    expect(shownPrices()).toEqual(['139', '139'])
  })
})
