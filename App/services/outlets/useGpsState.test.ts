import { act, renderHook } from '@testing-library/react-native'
import { gpsStatus, locationAccess } from '../../platform/location'
import { phoneOs } from '../../platform/phoneOs'
import { useGpsState } from './useGpsState'

jest.mock('../../platform/location', () => ({ gpsStatus: jest.fn(), locationAccess: jest.fn() }))

test.each([
  ['android', 'precise', 3, true, true],
  ['android', 'precise', 2, true, false],
  ['android', 'precise', 9, true, null],
  ['android', 'coarse', 3, false, false],
  ['android', 'denied', 3, false, false],
  ['ios', 'denied', 4, null, true],
  ['ios', 'denied', 0, null, false],
  ['ios', 'denied', new Error('no answer'), null, false],
] as const)(
  'on %s with access "%s" and status %s: permission %s, GPS %s',
  async (phone, access, status, permissionAvailable, isGpsEnabled) => {
    jest.spyOn(console, 'warn').mockImplementation(() => {})
    jest.mocked(phoneOs).mockReturnValue(phone)
    jest.mocked(locationAccess).mockResolvedValue(access)
    jest.mocked(gpsStatus).mockImplementation(async () => {
      if (status instanceof Error) throw status
      return status
    })
    const { result } = renderHook(useGpsState)
    expect(result.current.isReady).toBe(false)
    await act(result.current.checkGpsStatus)
    expect(result.current).toMatchObject({ isReady: true, permissionAvailable, isGpsEnabled })
  },
)
