import { act, renderHook } from '@testing-library/react-native'
import { UPDATE_CURRENT_STORE } from '../../../core/AppActionTypes'
import { dispatchAction, resetAppState } from '../../../core/AppContext'
import type { MenuFeedResponse } from '../../../records/menu'
import { loadMenuFeed } from '../../../services/menu/menuFeed'
import { noFilters } from '../../../services/menu/menuFilters'
import { useMenuTabRows } from './useMenuTabRows'

jest.mock('../../../services/menu/menuFeed', () => ({ loadMenuFeed: jest.fn() }))

test('while another outlet’s menu is loading, the previous one isn’t shown', async () => {
  const menu = [{ sectionId: '1', sectionName: 'Pizzas', items: [{ id: '7', itemName: 'Farmhouse' }] }]
  jest.mocked(loadMenuFeed).mockResolvedValueOnce({ rows: { menu, popular: menu[0].items, promos: [{}] } })
  resetAppState({ currentStoreData: { id: '421' } })
  const { result } = renderHook(() => useMenuTabRows(noFilters))
  await act(async () => {})
  expect(result.current.rows).not.toEqual([])

  let reply = (_feed: MenuFeedResponse) => {}
  jest.mocked(loadMenuFeed).mockReturnValue(new Promise(resolve => (reply = resolve)))
  act(() => dispatchAction({ type: UPDATE_CURRENT_STORE, currentStoreData: { id: '422' } }))
  expect(result.current).toMatchObject({ rows: [], popular: [], isLoading: true })
  await act(async () => reply({ rows: { menu } }))
  expect(result.current).toMatchObject({ isLoading: false, promos: undefined })
  expect(result.current.rows).not.toEqual([])
})

test('a failed reload removes the items, but keeps the outlet’s header', async () => {
  const rows = { menu: [{ sectionId: '1', items: [{ id: '7' }] }], business: { header_img: 'oven.webp' } }
  jest.mocked(loadMenuFeed).mockResolvedValueOnce({ rows })
  resetAppState({ currentStoreData: { id: '421' } })
  const { result } = renderHook(() => useMenuTabRows(noFilters))
  await act(async () => {})
  jest.mocked(loadMenuFeed).mockRejectedValueOnce(new Error('Network Error'))
  await act(() => result.current.load())
  expect(result.current).toMatchObject({ rows: [], business: rows.business, hasFailed: true })
})
