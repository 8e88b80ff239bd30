/**
 * `coarse`: Android gives only an approximate position. `denied`: the prompt can be shown again. `blocked`: only the
 * settings can change it. `disabled`: the location services of an iPhone are off for all apps.
 */
export type LocationAccess = 'precise' | 'coarse' | 'denied' | 'blocked' | 'disabled'

export type Position = { latitude: number; longitude: number }

/** Times are in milliseconds. With a `maximumAge` above 0, an older position is accepted. */
export type PositionOptions = { highAccuracy: boolean; timeout: number; maximumAge: number }

export type PositionErrorCode = 'CANCELLED' | 'UNAVAILABLE' | 'TIMEOUT' | 'UNAUTHORIZED'

/** `currentPosition` rejects with this error. */
export class PositionError extends Error {
  constructor(readonly code: PositionErrorCode) {
    super(`No position: ${code}`)
  }
}
