import { GPS_STATUS } from '../config/brand'
import {
  type LocationAccess,
  type Position,
  PositionError,
  type PositionErrorCode,
  type PositionOptions,
} from './location.types'

export * from './location.types'

/** Browsers inside other apps may never show the prompt, and customers may ignore it. */
const PROMPT_TIMEOUT_MS = 8000
/**
 * Safari reports no answer to the prompt, only the position, so this includes the search. Its prompt covers the page and
 * can't be ignored.
 */
const SAFARI_TIMEOUT_MS = 30_000

/** The prompt needs a position request. The next call of `currentPosition` uses its result. */
let positionFromPrompt: Position | undefined

/** Returns whether the page may locate the customer. Only with `ask` does the browser show its prompt. */
export async function locationAccess(ask: boolean): Promise<LocationAccess> {
  const permission = await readPermission()
  const allowed =
    permission?.state === 'granted' || (ask && permission?.state !== 'denied' && (await promptForAccess(permission)))
  if (allowed) return 'precise'
  return (await readPermission())?.state === 'denied' ? 'blocked' : 'denied'
}

/**
 * Browsers don't say whether the location services are on. If the page may ask for a position, assume that they are.
 */
export async function gpsStatus(): Promise<number> {
  const state = (await readPermission())?.state
  if (state === 'denied') return GPS_STATUS.DENIED
  return state === 'prompt' && !alwaysSaysPrompt() ? GPS_STATUS.NOT_DETERMINED : GPS_STATUS.AUTHORIZED
}

/** Safari, and so every browser on an iPhone, reports "prompt" even if the customer has allowed the position. */
const alwaysSaysPrompt = () => navigator.vendor?.startsWith('Apple')
/** Also true for other browsers on iPhones, but not for pages inside other apps: these don't name Safari. */
const isSafari = () => alwaysSaysPrompt() && /Mac OS X.*Safari/.test(navigator.userAgent)

export const switchLocationOn = async (): Promise<boolean> => true

const errorCodes: Record<number, PositionErrorCode> = { 1: 'UNAUTHORIZED', 2: 'UNAVAILABLE', 3: 'TIMEOUT' }

/** Returns one position, or rejects with a `PositionError`. */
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

/** Returns null in older browsers, which can't tell the permission. */
const readPermission = async (): Promise<PermissionStatus | null> =>
  (await navigator.permissions?.query({ name: 'geolocation' }).catch(() => null)) ?? null

/**
 * Shows the prompt by requesting a position. Finding it can take long, so the permission counts as soon as it changes.
 * Any error other than a refusal means that the customer has agreed.
 */
function promptForAccess(permission: PermissionStatus | null): Promise<boolean> {
  positionFromPrompt = undefined
  return new Promise(resolve => {
    const timer = setTimeout(resolve, isSafari() ? SAFARI_TIMEOUT_MS : PROMPT_TIMEOUT_MS, false)
    const finish = (isAllowed: boolean) => {
      clearTimeout(timer)
      resolve(isAllowed)
    }
    permission?.addEventListener('change', () => finish(permission.state === 'granted'), { once: true })
    if (!navigator.geolocation) return finish(false)
    navigator.geolocation.getCurrentPosition(
      found => {
        // Browsers that keep reporting "prompt" would search a second time.
        if (permission?.state !== 'granted') positionFromPrompt = positionOf(found)
        finish(true)
      },
      ({ code }) => finish(code !== 1),
      { enableHighAccuracy: true },
    )
  })
}
