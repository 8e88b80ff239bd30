import { waitFor } from '@testing-library/react-native'
import { isOffline } from '../../platform/connection'
import { getData, storeData } from '../storage/storageHelpers'
import { writeOnce } from './writeOnce'

const KEY = 'unanswered_writes'

test('after a restart during the request, a retry first checks what the server has', async () => {
  const hangingSend = jest.fn(() => new Promise<undefined>(() => {}))
  void writeOnce({ key: 'table 421', send: hangingSend, findResults: async () => [] })
  await waitFor(() => expect(hangingSend).toHaveBeenCalled())

  const stored = (await getData(KEY))!
  await jest.isolateModulesAsync(async () => {
    const storage: { storeData: typeof storeData } = require('../storage/storageHelpers')
    await storage.storeData(KEY, stored)
    const restarted: { writeOnce: typeof writeOnce } = require('./writeOnce')
    const send = jest.fn(async () => ({ status: 1 }))
    const booked = { id: '7' }
    const retry = { key: 'table 421', send, findResults: async () => [booked] }
    expect(await restarted.writeOnce(retry)).toEqual({ found: booked })
    expect(send).not.toHaveBeenCalled()
    expect(await restarted.writeOnce(retry)).toEqual({ reply: { status: 1 } })
  })
})

test('an attempt without a connection isn’t remembered: the next one buys, whatever the customer already has', async () => {
  const earlier = { id: '7' }
  const send = jest.fn(async () => ({ status: 1 }))
  const attempt = (rows?: (typeof earlier)[]) =>
    writeOnce({ key: 'reward 3', send, findResults: async () => rows, idOf: ({ id }) => id })
  jest.mocked(isOffline).mockReturnValue(true)
  expect(await attempt()).toEqual({})
  jest.mocked(isOffline).mockReturnValue(false)
  expect(send).not.toHaveBeenCalled()
  expect(await attempt([earlier])).toEqual({ reply: { status: 1 } })
})
