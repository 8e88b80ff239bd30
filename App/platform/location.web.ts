import { GPS_STATUS } from '../config/brand'
import {
  type LocationAccess,
  type Position,
  PositionError,
  type PositionErrorCode,
  type PositionOptions,
} from './location.types'

export * from './location.types'

/** Browsers inside other apps may never put the question, and customers may never answer it (ms). */
const PROMPT_TIMEOUT_MS = 8000

/** Where the customer was found while the question was put, until somebody wants to know */
let positionFromPrompt: Position | undefined

/** May the page locate the customer? Only with `ask` does the browser put the question. */
export async function locationAccess(ask: boolean): Promise<LocationAccess> {
  const permission = await readPermission()
  const allowed =
    permission?.state === 'granted' || (ask && permission?.state !== 'denied' && (await promptForAccess(permission)))
  if (allowed) return 'precise'
  return (await readPermission())?.state === 'denied' ? 'blocked' : 'denied'
}

/** Browsers don't tell whether the device's location services are on: where the page may ask for them, they are. */
export async function gpsStatus(): Promise<number> {
  const state = (await readPermission())?.state
  if (state === 'denied') return GPS_STATUS.DENIED
  return state === 'prompt' && !alwaysSaysPrompt() ? GPS_STATUS.NOT_DETERMINED : GPS_STATUS.AUTHORIZED
}

/** Safari, and with it every browser on an iPhone, also where the customer has allowed the place long ago */
const alwaysSaysPrompt = () => navigator.vendor?.startsWith('Apple')

export const switchLocationOn = async (): Promise<boolean> => true

const errorCodes: Record<number, PositionErrorCode> = { 1: 'UNAUTHORIZED', 2: 'UNAVAILABLE', 3: 'TIMEOUT' }

/** One position; rejects with a `PositionError`. */
export function currentPosition({ highAccuracy, timeout, maximumAge }: PositionOptions): Promise<Position> {
  return new Promise((resolve, reject) => {
    if (positionFromPrompt) {
      resolve(positionFromPrompt)
      return void (positionFromPrompt = undefined)
    }
    if (!navigator.geolocation) return reject(new PositionError('UNAVAILABLE'))
    navigator.geolocation.getCurrentPosition(
      found => resolve(positionOf(found)),
      ({ code }) => reject(new PositionError(errorCodes[code] ?? 'UNAVAILABLE')),
      { enableHighAccuracy: highAccuracy, timeout, maximumAge },
    )
  })
}

const positionOf = ({ coords: { latitude, longitude } }: GeolocationPosition): Position => ({ latitude, longitude })

/** Older browsers answer only by asking: null. */
const readPermission = async (): Promise<PermissionStatus | null> =>
  (await navigator.permissions?.query({ name: 'geolocation' }).catch(() => null)) ?? null

/**
 * A browser asks when a position is wanted. The position itself can take long or never come, so the answer counts as
 * soon as it is given; a request that fails for any other reason was allowed.
 */
function promptForAccess(permission: PermissionStatus | null): Promise<boolean> {
  positionFromPrompt = undefined
  return new Promise(resolve => {
    const timer = setTimeout(resolve, PROMPT_TIMEOUT_MS, false)
    const finish = (isAllowed: boolean) => {
      clearTimeout(timer)
      resolve(isAllowed)
    }
    permission?.addEventListener('change', () => finish(permission.state === 'granted'), { once: true })
    if (!navigator.geolocation) return finish(false)
    navigator.geolocation.getCurrentPosition(
      found => {
        // Where the browser goes on saying "prompt", it would also have to look a second time.
        if (permission?.state !== 'granted') positionFromPrompt = positionOf(found)
        finish(true)
      },
      ({ code }) => finish(code !== 1),
      { enableHighAccuracy: true },
    )
  })
}
