import { act, renderHook } from '@testing-library/react-native'
import { getAppState, resetAppState } from '../../core/AppContext'
import type { MenuSection } from '../../records/menu'
import { fakeServer, LOST } from '../../services/api/fakeServer'
import { noFilters } from '../../services/menu/menuFilters'
import { useExploreSection } from './useExploreSection'

jest.mock('../../services/api/makeApiCall', () => jest.requireActual('../../services/api/fakeServer'))

const section = (sectionId: string, ...ids: string[]): MenuSection => ({
  sectionId,
  sectionName: `Section ${sectionId}`,
  items: ids.map(id => ({ id })),
})
const open = (target: Parameters<typeof useExploreSection>[0]) =>
  renderHook(() => useExploreSection(target, noFilters)).result
const shown = ({ current }: ReturnType<typeof open>) =>
  current.rows.flatMap(row => ('menuDetails' in row ? row.menuDetails.id : []))
const replyWith = (reply: unknown) => fakeServer.reply('', reply)

test('a section of the menu is shown at once, with the picked item first', () => {
  resetAppState({ menuFeedResponse: [section('1', 'a'), section('2', 'b', 'c', 'd')] })
  const screen = open({ sectionId: 2, subSection: { id: 'c' } })
  expect([screen.current.title, screen.current.isLoading, ...shown(screen)]).toEqual([
    'Section 2',
    false,
    'c',
    'b',
    'd',
  ])
  expect(getAppState().menuFeedResponse![1]!.items!.map(({ id }) => id)).toEqual(['b', 'c', 'd'])
  expect(fakeServer.sent()).toEqual([])
})

test.each([
  ['without a menu', '77', null],
  ['if the menu is older than its section', '76', [section('1', 'a')]],
])('%s, the section loads it once', async (_, id, menuFeedResponse) => {
  resetAppState({ currentStoreData: { id }, menuFeedResponse })
  const screen = open({ sectionId: '2', sectionName: '' })
  expect([screen.current.isLoading, screen.current.hasFailed]).toEqual([true, false])
  await replyWith({ rows: { menu: [section('1', 'a'), section('2', 'b')] } })
  expect([screen.current.title, ...shown(screen)]).toEqual(['Section 2', 'b'])
  expect(screen.current.others.map(({ sectionId }) => sectionId)).toEqual(['1'])
  expect(fakeServer.sent()).toHaveLength(1)
})

test.each([
  ['an empty menu', { status: 1, rows: { menu: [] } }],
  ['a refusal', { status: 0, msg: 'No such section' }],
])('a category for which the server sends %s is empty and shows no other sections', async (_, reply) => {
  resetAppState({
    currentStoreData: { id: '78' },
    menuFeedResponse: [],
    menuSectionList: [{ sectionId: '1' }, { sectionId: '2' }],
  })
  const screen = open({ slug: 'no-such', apiDriven: true })
  await replyWith(reply)
  expect(screen.current).toMatchObject({ isLoading: false, hasFailed: false, rows: [], others: [] })
})

test('a category fails without the menu, which has its options, and can be loaded again', async () => {
  resetAppState({ currentStoreData: { id: '79', businessFeedVer: 'v2' } })
  fakeServer.planReply('getSectionVariantsFeed', { status: 1, rows: { menu: [section('3', 'pizza')] } })
  const screen = open({ slug: 'pizzas', apiDriven: true })
  await fakeServer.reply('feed_79', LOST)
  expect([screen.current.hasFailed, ...shown(screen)]).toEqual([true])
  await act(async () => void screen.current.load())
  await fakeServer.reply('feed_79', { rows: { menu: [section('3', 'pizza')] } })
  expect([screen.current.hasFailed, ...shown(screen)]).toEqual([false, 'pizza'])
})
