import { UPDATE_CURRENT_STORE } from '../../core/AppActionTypes'
import { dispatchAction, getAppState, resetAppState } from '../../core/AppContext'
import type { MenuFeedResponse } from '../../records/menu'
import { makeApiCall } from '../api/makeApiCall'
import { loadMenuFeed } from './menuFeed'

jest.mock('../api/makeApiCall', () => ({ makeApiCall: jest.fn() }))
beforeEach(() => jest.mocked(makeApiCall).mockClear())

/** Each test has outlets of its own, since a menu is kept for a while. */
let lastId = 0
const newOutlet = () => ({ id: String(++lastId), businessFeedVer: 'v2' })
const feedOf = (id: string): MenuFeedResponse => ({
  rows: { menu: [{ sectionId: id, items: [{ id }] }], templates: [{ templateId: 1 }], popular: [{ id }] },
})
const requests = () => jest.mocked(makeApiCall).mock.calls
const answer = (index: number, reply: unknown) => requests()[index][2]?.(reply)
const sectionShown = () => getAppState().menuFeedResponse?.[0].sectionId

test('one download serves everybody who wants the menu of the current outlet', async () => {
  const outlet = newOutlet()
  resetAppState({ currentStoreData: outlet })
  const loads = [loadMenuFeed(outlet), loadMenuFeed({ ...outlet })]
  answer(0, feedOf(outlet.id))
  expect(await Promise.all(loads)).toEqual([feedOf(outlet.id), feedOf(outlet.id)])
  expect(requests().map(([, url]) => url)).toEqual([expect.stringContaining(`v2/feed_${outlet.id}.json?v=`)])
  expect(getAppState()).toMatchObject({
    menuFeedResponse: feedOf(outlet.id).rows!.menu,
    toppingList: [{ templateId: 1 }],
    popularItems: [{ id: outlet.id }],
    menuSectionList: [{ sectionId: outlet.id, itemCount: 1, subSection: [] }],
  })

  jest.spyOn(Date, 'now').mockReturnValueOnce(Date.now() + 61_000)
  void loadMenuFeed(outlet)
  expect(requests()).toHaveLength(2)
})

test('the former outlet’s menu goes at once and does not come back', async () => {
  const [former, next] = [newOutlet(), newOutlet()]
  resetAppState({ currentStoreData: former })
  const first = loadMenuFeed(former)
  answer(0, feedOf(former.id))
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
  answer(2, feedOf(next.id))
  answer(1, feedOf(former.id))
  await Promise.all([late, newest])
  expect(sectionShown()).toBe(next.id)
})

test('a reply without a menu is a failure, after which the next load asks again; an empty menu keeps the sections', async () => {
  const outlet = newOutlet()
  resetAppState({ currentStoreData: outlet })
  const broken = loadMenuFeed(outlet)
  answer(0, '<html>')
  await expect(broken).rejects.toThrow('The outlet has no menu')

  const offline = loadMenuFeed(outlet)
  requests()[1][3]?.(new Error('Network Error'))
  await expect(offline).rejects.toThrow('Network Error')

  const full = loadMenuFeed(outlet)
  answer(2, feedOf(outlet.id))
  await full
  jest.spyOn(Date, 'now').mockReturnValueOnce(Date.now() + 61_000)
  const empty = loadMenuFeed(outlet)
  answer(3, { rows: { menu: [] } })
  await empty
  expect(sectionShown()).toBe(outlet.id)
  expect(getAppState()).toMatchObject({ toppingList: [], menuSectionList: [] })
})
