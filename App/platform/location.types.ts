/**
 * `coarse`: an Android customer allows the neighbourhood only. `denied` can be asked again, `blocked` only be changed
 * in the settings. `disabled`: an iPhone's location services are off for every app.
 */
export type LocationAccess = 'precise' | 'coarse' | 'denied' | 'blocked' | 'disabled'

export type Position = { latitude: number; longitude: number }

/** Times in milliseconds; a `maximumAge` above 0 accepts a position that was taken that long ago. */
export type PositionOptions = { highAccuracy: boolean; timeout: number; maximumAge: number }

export type PositionErrorCode = 'CANCELLED' | 'UNAVAILABLE' | 'TIMEOUT' | 'UNAUTHORIZED'

/** What `currentPosition` rejects with. */
export class PositionError extends Error {
  constructor(readonly code: PositionErrorCode) {
    super(`No position: ${code}`)
  }
}
