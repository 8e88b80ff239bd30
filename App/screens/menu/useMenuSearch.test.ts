import { act, renderHook } from '@testing-library/react-native'
import { resetAppState } from '../../core/AppContext'
import type { MenuSection } from '../../records/menu'
import { fakeServer, LOST } from '../../services/api/fakeServer'
import { noFilters } from '../../services/menu/menuFilters'
import { useMenuSearch } from './useMenuSearch'

jest.mock('../../services/api/makeApiCall', () => jest.requireActual('../../services/api/fakeServer'))

const menu: MenuSection[] = [
  { sectionId: '1', sectionName: 'Desserts', items: [{ id: 'a', itemName: 'Lava Cake' }] },
  { sectionId: '2', sectionName: 'Drinks', items: [{ id: 'b', itemName: 'Cola' }] },
]

function open(target: Parameters<typeof useMenuSearch>[0]) {
  resetAppState({ menuFeedResponse: menu })
  return renderHook(() => useMenuSearch(target, noFilters)).result
}
const shown = ({ current: { text, section, isIdle, results } }: ReturnType<typeof open>) =>
  [text, section?.name, isIdle ? 'popular dishes' : results.map(({ itemName }) => itemName).join()].join('|')

test('popular items are shown until the first letter; after clearing the text, the whole menu is listed', () => {
  const search = open({})
  expect(shown(search)).toBe('||popular dishes')
  act(() => search.current.type('col'))
  expect(shown(search)).toBe('col||Cola')
  act(() => search.current.type('$'))
  expect(shown(search)).toBe('||Lava Cake,Cola')
})

test('in a section, only its items are found until the customer removes the section', () => {
  const search = open({ sectionId: '2' })
  expect(shown(search)).toBe('|Drinks|Cola')
  act(() => search.current.type('lava'))
  expect([shown(search), search.current.isNothingFound]).toEqual(['lava|Drinks|', true])
  act(() => search.current.leaveSection())
  expect(shown(search)).toBe('||Lava Cake,Cola')
})

test('an unknown section searches the whole menu', () => {
  expect(shown(open({ sectionId: '9', sectionName: 'Under ₹150' }))).toBe('||Lava Cake,Cola')
})

test('without a menu, the search tells a failure from an outlet without items', async () => {
  resetAppState({ currentStoreData: { id: '77', businessFeedVer: 'v2' } })
  const { result } = renderHook(() => useMenuSearch({}, noFilters))
  const state = () => result.current.menuState
  expect(state()).toMatchObject({ isLoading: true, hasFailed: false, isEmpty: false })
  await fakeServer.reply('feed_77', LOST)
  expect(state()).toMatchObject({ isLoading: false, hasFailed: true, isEmpty: false })
  await act(async () => void state().load())
  await fakeServer.reply('feed_77', { rows: { menu: [] } })
  expect(state()).toMatchObject({ isLoading: false, hasFailed: false, isEmpty: true })
})
