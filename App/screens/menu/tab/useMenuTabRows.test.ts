import { act, renderHook } from '@testing-library/react-native'
import { UPDATE_CURRENT_STORE } from '../../../core/AppActionTypes'
import { dispatchAction, resetAppState } from '../../../core/AppContext'
import { fakeServer, LOST } from '../../../services/api/fakeServer'
import { noFilters } from '../../../services/menu/menuFilters'
import { useMenuTabRows } from './useMenuTabRows'

jest.mock('../../../services/api/makeApiCall', () => jest.requireActual('../../../services/api/fakeServer'))

const menu = [{ sectionId: '1', sectionName: 'Pizzas', items: [{ id: '7', itemName: 'Farmhouse' }] }]

async function openMenu(id: string, rows: object) {
  resetAppState({ currentStoreData: { id, businessFeedVer: 'v2' } })
  const { result } = renderHook(() => useMenuTabRows(noFilters))
  await fakeServer.reply(`feed_${id}`, { rows: { menu, ...rows } })
  expect(result.current.rows).toHaveLength(2)
  return result
}

test('while another outlet’s menu is loading, the previous one isn’t shown, nor when its own reload has failed', async () => {
  const tab = await openMenu('421', { popular: menu[0].items, promos: [{}] })
  act(() => dispatchAction({ type: UPDATE_CURRENT_STORE, currentStoreData: { id: '422', businessFeedVer: 'v2' } }))
  expect(tab.current).toMatchObject({ rows: [], popular: [], isLoading: true })
  await fakeServer.reply('feed_422', { rows: { menu } })
  expect(tab.current).toMatchObject({ isLoading: false, promos: undefined })
  expect(tab.current.rows).not.toEqual([])
  act(() => dispatchAction({ type: UPDATE_CURRENT_STORE, currentStoreData: { id: '421', businessFeedVer: 'v2' } }))
  await fakeServer.reply('feed_421', LOST)
  expect(tab.current).toMatchObject({ rows: [], hasFailed: true })
})

test('a new record of the outlet loads no menu, and a failed reload keeps the items', async () => {
  const tab = await openMenu('423', {})
  act(() =>
    dispatchAction({
      type: UPDATE_CURRENT_STORE,
      currentStoreData: { id: '423', businessFeedVer: 'v2', outlet_closed: '1' },
    }),
  )
  expect(fakeServer.sent()).toHaveLength(1)

  jest.spyOn(Date, 'now').mockReturnValueOnce(Date.now() + 61_000)
  act(() => void tab.current.load())
  await fakeServer.reply('feed_423', LOST)
  expect(tab.current).toMatchObject({ isLoading: false, hasFailed: false })
  expect(tab.current.rows).toHaveLength(2)
})
