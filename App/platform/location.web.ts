import { GPS_STATUS } from '../config/brand'
import {
  type LocationAccess,
  type Position,
  PositionError,
  type PositionErrorCode,
  type PositionOptions,
} from './location.types'

export * from './location.types'

/** May the page locate the customer? Only with `ask` does the browser put the question. */
export async function locationAccess(ask: boolean): Promise<LocationAccess> {
  const permission = await readPermission()
  const allowed =
    permission?.state === 'granted' || (ask && permission?.state !== 'denied' && (await askFor(permission)))
  if (allowed) return 'precise'
  return (await readPermission())?.state === 'denied' ? 'blocked' : 'denied'
}

/** Browsers don't tell whether the device's location services are on, so they count as on. */
export async function gpsStatus(): Promise<number> {
  return (await readPermission())?.state === 'denied' ? GPS_STATUS.DENIED : GPS_STATUS.AUTHORIZED
}

export const switchLocationOn = async (): Promise<boolean> => true

const errorCodes: Record<number, PositionErrorCode> = { 1: 'UNAUTHORIZED', 2: 'UNAVAILABLE', 3: 'TIMEOUT' }

/** One position; rejects with a `PositionError`. */
export function currentPosition({ highAccuracy, timeout, maximumAge }: PositionOptions): Promise<Position> {
  return new Promise((resolve, reject) => {
    if (!navigator.geolocation) return reject(new PositionError('UNAVAILABLE'))
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve({ latitude: coords.latitude, longitude: coords.longitude }),
      ({ code }) => reject(new PositionError(errorCodes[code] ?? 'UNAVAILABLE')),
      { enableHighAccuracy: highAccuracy, timeout, maximumAge },
    )
  })
}

/** Older browsers answer only by asking: null. */
const readPermission = async (): Promise<PermissionStatus | null> =>
  (await navigator.permissions?.query({ name: 'geolocation' }).catch(() => null)) ?? null

/**
 * A browser asks when a position is wanted. The position itself can take long or never come, so the answer counts as
 * soon as it is given; a request that fails for any other reason was allowed.
 */
function askFor(permission: PermissionStatus | null): Promise<boolean> {
  return new Promise(resolve => {
    permission?.addEventListener('change', () => resolve(permission.state === 'granted'), { once: true })
    if (!navigator.geolocation) return resolve(false)
    navigator.geolocation.getCurrentPosition(
      () => resolve(true),
      ({ code }) => resolve(code !== 1),
    )
  })
}
