import { act, renderHook } from '@testing-library/react-native'
import { showDialog } from '../../platform/dialogs'
import type { StoreData } from '../../records/outlet'
import { PersistedStore } from '../storage/persistedStore'
import { getData, storeData } from '../storage/storageHelpers'
import { addFavoriteOutlet, getFevoriteRequest, useFavouriteOutlets } from './favouriteOutlets'

jest.mock('../../platform/dialogs', () => ({ showDialog: jest.fn() }))

const ids = () => PersistedStore.getState().fevoriteReducer.fevorites.map(outlet => outlet.id)
beforeEach(async () => {
  await PersistedStore.restored
  for (const outlet of PersistedStore.getState().fevoriteReducer.fevorites)
    PersistedStore.dispatch(getFevoriteRequest(outlet))
})

test('addFavoriteOutlet keeps the last five outlets, each once, whether its id is a number or a string', async () => {
  const { result } = await renderHook(() => useFavouriteOutlets())
  await act(async () => [1, 2, 3, 2, '3', 4, 5].forEach(id => addFavoriteOutlet({ id })))
  expect(result.current.map(outlet => outlet.id)).toEqual([1, 2, 3, 4, 5])
  await act(async () => addFavoriteOutlet({ id: 6 }))
  expect(result.current.map(outlet => outlet.id)).toEqual([2, 3, 4, 5, 6])
})

test('getFevoriteRequest removes an outlet that is already in the list', () => {
  addFavoriteOutlet({ id: 12 })
  PersistedStore.dispatch(getFevoriteRequest({ id: '12' }))
  expect(ids()).toEqual([])
})

test('an invalid request shows an error and keeps the list', () => {
  addFavoriteOutlet({ id: 1 })
  PersistedStore.dispatch(getFevoriteRequest(null as unknown as StoreData))
  expect(showDialog).toHaveBeenCalledWith('', expect.any(String), [{ text: 'OK' }])
  expect(ids()).toEqual([1])
})

test.each([
  ['the saved list', (text: string) => text, [7]],
  ['an empty list when the saved one is damaged', (text: string) => text.slice(1), []],
])('a restart restores %s', async (_, stored, expected) => {
  addFavoriteOutlet({ id: 7 })
  await storeData('root', stored((await getData('root'))!))
  const saved = await getData('root')
  await jest.isolateModulesAsync(async () => {
    const storage: typeof import('../storage/storageHelpers') = require('../storage/storageHelpers')
    await storage.storeData('root', saved!)
    const restarted: typeof import('../storage/persistedStore') = require('../storage/persistedStore')
    await restarted.PersistedStore.restored
    expect(restarted.PersistedStore.getState().fevoriteReducer.fevorites.map(outlet => outlet.id)).toEqual(expected)
  })
})
