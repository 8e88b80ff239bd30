import { startAppState } from '../App/core/AppContext'
import { sendRequest } from '../App/platform/sendRequest'
import type { UserData } from '../App/records/user'
import { bookTable } from '../App/screens/dineIn/bookTable'
import { sendAddress } from '../App/screens/outlets/sendAddress'
import { collectReward } from '../App/services/loyalty/rewardCollection'
import { saveUserData } from '../App/services/storage/storageHelpers'
import { openSandbox } from './testSandbox'

// The app's own requests, whose answers get lost: whoever presses again gets once what was wanted once.
jest.mock('../App/platform/sendRequest')
const sandbox = openSandbox()
let customer: UserData
/** After the next request to this path nothing is heard of the platform. */
let breaksAt = ''
let isOffline = false

beforeEach(async () => {
  breaksAt = ''
  isOffline = false
  jest.mocked(sendRequest).mockImplementation(async (...request) => {
    if (isOffline) throw new Error('No connection')
    isOffline = breaksAt !== '' && request[1].includes(breaksAt)
    return sandbox.send(...request)
  })
  customer = await sandbox.control('record', { customer: '9876543210' })
  await saveUserData(customer)
  const currentStoreData = await sandbox.control('record', { outlet: '422' })
  startAppState({ currentStoreData, isLoggedIn: true, userData: customer })
})

const read = (path: string) => sandbox.get(path, { token: customer.token! })
const tomorrow = () => new Date(Date.now() + 24 * 60 * 60_000).toISOString().slice(0, 10)
const own = 'contactMappingId=50001&businessId=422'

type Write = { path: string; press: () => Promise<boolean>; count: () => Promise<number> }
const writes: Record<string, Write> = {
  'a table': {
    path: 'client/addReservation',
    press: async () => (await bookTable(`${tomorrow()} 20:00`, 2)).isBooked,
    count: async () => (await read(`client/getReservationList/upcoming?${own}`)).list.length,
  },
  'an address': {
    path: 'client/addDeliveryAddress',
    press: async () =>
      (await sendAddress({ name: 'Home', addressLine1: '12 ', locality: 'Banyan Park', city: 'Pune' }))?.status === 1,
    count: async () => (await read(`client/getDeliveryAddress/422/50001/${customer.token}`)).rows.length,
  },
  'a reward': {
    path: 'client/purchase_rewards',
    press: async () => (await collectReward({ id: '81', title: 'A lava cake on us' })).given !== undefined,
    count: async () => (await read(`client/getWalletDetails?${own}&reward_type=2`)).rewards.length,
  },
}

describe.each(Object.keys(writes))('%s', name => {
  const { path, press, count } = writes[name]

  test.each(['before', 'after'])('is had once when the answer is lost %s the work', async lost => {
    const before = await count()
    await sandbox.control('answer', { path, lost })
    expect(await press()).toBe(lost === 'after')
    if (lost === 'before') expect(await press()).toBe(true)
    expect(await count()).toBe(before + 1)
  })

  test('is had once when nothing is heard for a while, and twice by whoever wants two', async () => {
    const before = await count()
    await sandbox.control('answer', { path, lost: 'after' })
    breaksAt = path
    expect(await press()).toBe(false)
    expect(await press()).toBe(false)
    breaksAt = ''
    isOffline = false
    expect(await press()).toBe(true)
    expect(await count()).toBe(before + 1)
    expect(await press()).toBe(true)
    expect(await count()).toBe(before + 2)
  })
})
