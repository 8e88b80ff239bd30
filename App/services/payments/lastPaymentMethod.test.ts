import { resetAppState } from '../../core/AppContext'
import { isInstalled } from '../../platform/installedApps'
import { phoneOs } from '../../platform/phoneOs'
import { fakeServer } from '../api/fakeServer'
import { getLastPaymentResponse, setLastPaymentDate, setLastPaymentResponse } from '../storage/storageHelpers'
import { loadLastPaymentMethod } from './lastPaymentMethod'
import { getAppNameFromVpa, getAppPackageFromVpa } from './upiApps'

jest.mock('../api/makeApiCall', () => jest.requireActual('../api/fakeServer'))
jest.mock('../../platform/installedApps', () => ({ isInstalled: jest.fn() }))

const paidBy = (val: string, status: unknown = 1) => ({ status, details: { val } })
const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * 60_000)

test.each([
  ['14 minutes old', 14, paidBy('asha@ybl'), 'asha@ybl'],
  ['15 minutes old', 15, paidBy('asha@ybl'), 'asha@okaxis'],
  ['65 minutes old', 65, paidBy('asha@ybl'), 'asha@okaxis'],
  ['without a method', 1, paidBy('', 0), 'asha@okaxis'],
])(
  'loadLastPaymentMethod uses a stored reply for 15 minutes, if it names a method: a reply %s',
  async (_, age, stored, upiId) => {
    jest.mocked(isInstalled).mockResolvedValue(true)
    fakeServer.planReply('', paidBy('asha@okaxis'))
    await setLastPaymentDate(minutesAgo(age))
    await setLastPaymentResponse(stored)
    expect(await loadLastPaymentMethod()).toEqual({ val: upiId })
  },
)

test('a reply that comes after a sign-out is dropped', async () => {
  jest.mocked(isInstalled).mockResolvedValue(true)
  resetAppState({ isLoggedIn: true })
  await setLastPaymentResponse(null)
  const method = loadLastPaymentMethod()
  const request = await fakeServer.receive('')
  resetAppState()
  await request.reply(paidBy('asha@okaxis'))
  expect([await method, await getLastPaymentResponse()]).toEqual([undefined, 'null'])
})

test('no last payment method if its app isn’t installed', async () => {
  jest.mocked(isInstalled).mockResolvedValue(false)
  await setLastPaymentDate(minutesAgo(1))
  await setLastPaymentResponse(paidBy('asha@ybl'))
  expect(await loadLastPaymentMethod()).toBeUndefined()
  expect(isInstalled).toHaveBeenCalledWith({ androidPackage: 'com.phonepe.app', iosScheme: 'phonepe' })
})

test.each([
  ['asha@yescred', 'CRED', 'com.dreamplug.androidapp', 'cred'],
  ['asha@oksbi', 'GPay', 'com.google.android.apps.nbu.paisa.user', 'google_pay'],
  ['asha@OKSBI', 'UPI', '', ''],
  ['asha@home@oksbi', '', '', ''],
  ['asha', '', '', ''],
])('the app of the UPI id %s is "%s"', (upiId, name, android, ios) => {
  expect([getAppNameFromVpa(upiId), getAppPackageFromVpa(upiId)]).toEqual([name, android])
  jest.mocked(phoneOs).mockReturnValueOnce('ios')
  expect(getAppPackageFromVpa(upiId)).toBe(ios)
})
