import { act, renderHook } from '@testing-library/react-native'
import { useEffect } from 'react'
import { getAppState, resetAppState } from '../../core/AppContext'
import type { AppState } from '../../core/appState'
import { postPacksRequest } from '../../services/packs/postPacksRequest'
import { reportReturn } from '../../services/timing/customerReturn'
import { packsHeaderColors } from './packsHeaderColors'
import { usePacks } from './packsLoading'

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useFocusEffect: (effect: () => void) => useEffectOfReact(effect),
}))
const useEffectOfReact = (effect: () => void) => useEffect(effect, [effect])
jest.mock('../../services/packs/postPacksRequest')
jest.mock('../../services/packs/packsCart')

type SendReply = (reply?: object) => Promise<void>
let waiting: { address: string; answer: SendReply }[]
const take = (name: string) => {
  const place = waiting.findIndex(({ address }) => address.endsWith(name))
  return waiting.splice(place, 1)[0].answer
}

async function open(state: Partial<AppState> = {}) {
  waiting = []
  jest.mocked(postPacksRequest).mockImplementation(
    address =>
      new Promise(resolve => {
        waiting.push({ address, answer: reply => act(async () => resolve(reply as never)) })
      }),
  )
  resetAppState({ currentStoreData: { id: '421' }, isLoggedIn: true, ...state })
  const { result } = renderHook(() => usePacks(false))
  await act(async () => {})
  return { screen: result, ids: () => result.current.packs?.map(({ id }) => id) }
}

test('a late reply for the previous tab isn’t shown under the current one', async () => {
  const { screen, ids } = await open()
  const late = take('getConfigApplication')
  await act(async () => screen.current.select('2'))
  await take('myPacks')({ status: 1, itemDetails: [{ id: 'own' }] })
  await late({ status: 1, pack_list: [{ id: 'on offer' }] })
  expect([screen.current.tab, ids()]).toEqual(['2', ['own']])
})

test('after a lost reply the packs of the other tab are gone, and the customer can try again', async () => {
  const { screen, ids } = await open()
  await take('getConfigApplication')({ status: 1, pack_list: [{ id: 'on offer' }] })
  await act(async () => screen.current.select('2'))
  await take('myPacks')()
  expect([screen.current.waitsFor, ids()]).toEqual(['', undefined])
  await act(async () => screen.current.retry())
  await take('myPacks')({ status: 0 })
  expect(ids()).toEqual([])
})

test('a reload that gets no reply is repeated at the next return, and the packs stay', async () => {
  const { ids } = await open()
  await take('getConfigApplication')({ status: 1, pack_list: [{ id: 'on offer' }] })
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 30 * 60_000)
  for (const reply of [undefined, { status: 1, pack_list: [{ id: 'new' }] }]) {
    expect(ids()).toEqual(['on offer'])
    await act(async () => reportReturn())
    await take('getConfigApplication')(reply)
  }
  clock.mockRestore()
  expect(ids()).toEqual(['new'])
})

test('customers with packs start on their own tab, also once after their first purchase', async () => {
  expect((await open({ purchasedPacksResponse: { status: 1, itemDetails: [{ id: 1 }] } })).screen.current.tab).toBe('2')
  expect((await open({ currentPaymentData: { vuzezuLocker: true } })).screen.current.tab).toBe('2')
  expect(getAppState().currentPaymentData).toBeNull()
})

test.each([
  [['#111'], ['#111', '#111']],
  ['["#111","#222","#333"]', ['#111', '#222', '#333']],
  ['#111', ['#006630', '#88110B']],
  [undefined, ['#006630', '#88110B']],
])('the background %j becomes the gradient %j', (bgColour, colours) => {
  expect(packsHeaderColors(bgColour)).toEqual(colours)
})
