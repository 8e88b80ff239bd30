import { act, renderHook } from '@testing-library/react-native'
import { useEffect } from 'react'
import { getAppState, resetAppState } from '../../core/AppContext'
import { fakeServer, LOST, NEVER } from '../api/fakeServer'
import { removeValue, saveUserData } from '../storage/storageHelpers'
import { unlockAndMarkAsShown } from './followOrder'
import { findPacksLock, lockOrder, unlockOrder } from './orderLock'
import { useLock } from './useLock'

jest.mock('@react-navigation/native', () => ({ useFocusEffect: (effect: () => void) => useEffectOfReact(effect) }))
const useEffectOfReact = (effect: () => void) => useEffect(effect, [effect])
jest.mock('../api/makeApiCall', () => jest.requireActual('../api/fakeServer'))

const PATH = 'PaymentStatus'
const packs = { orderId: '7', businessId: '421', contactMappingId: '50001', vuzezuLocker: true }
const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time))
const openedOrder = () => (getAppState().currentPaymentData as { orderId?: string } | null)?.orderId

async function showLock(reply: unknown) {
  fakeServer.planReply('', { status: 0 })
  fakeServer.planReply(PATH, reply)
  await lockOrder(packs, 'paid')
  const { result } = renderHook(() => useLock(findPacksLock))
  await pass(5000)
  return result
}
beforeEach(async () => {
  await saveUserData({ contactMappingId: '50001', token: 'secret' })
  await removeValue('followed_orders')
  await removeValue('order_locks')
  resetAppState({})
  jest.useFakeTimers()
})
afterEach(() => jest.useRealTimers())

test('after a new sign-in, when no order is followed any more, locked packs open once the bank has confirmed', async () => {
  const result = await showLock({ status: 0 })
  expect([result.current.lock?.stage, openedOrder()]).toEqual(['paid', undefined])
  fakeServer.planReply(PATH, { status: 1 })
  await pass(20_000)
  expect(openedOrder()).toBe('7')
})

test('when a lock ends, packs can only be paid again after the server has been asked about them', async () => {
  const result = await showLock({ status: 0 })
  fakeServer.planReply(PATH, NEVER)
  await unlockOrder(packs)
  await pass(5000)
  expect(result.current.lock).toBeDefined()
  await fakeServer.reply(PATH, { status: 0 })
  await pass(5000)
  expect([result.current.lock, openedOrder()]).toEqual([undefined, undefined])
})

test('packs that another tab has shown open, although the server can’t be reached', async () => {
  await showLock(LOST)
  await unlockAndMarkAsShown({ paid: packs })
  await pass(5000)
  expect(openedOrder()).toBe('7')
})

test('a lock that begins on an open page is only looked for and shown when the customer presses "Pay"', async () => {
  const find = jest.fn(findPacksLock)
  const { result } = renderHook(() => useLock(find))
  await pass(0)
  await lockOrder(packs, 'atBank')
  await pass(60_000)
  expect([result.current.lock, find.mock.calls.length]).toEqual([undefined, 1])
  await act(async () => expect(await result.current.checkLock()).toBe(true))
  expect(result.current.lock).toMatchObject({ stage: 'atBank' })
})
