import * as Location from 'expo-location'
import { GPS_STATUS } from '../config/brand'
import {
  type LocationAccess,
  type Position,
  PositionError,
  type PositionErrorCode,
  type PositionOptions,
} from './location.types'
import { phoneOs } from './phoneOs'

export * from './location.types'

const isAndroid = () => phoneOs() === 'android'

/** Returns whether the app may locate the customer. Only with `ask` does the phone show its prompt. */
export async function locationAccess(ask: boolean): Promise<LocationAccess> {
  if (!isAndroid() && !(await Location.hasServicesEnabledAsync())) return 'disabled'
  const permission = await (ask
    ? Location.requestForegroundPermissionsAsync()
    : Location.getForegroundPermissionsAsync())
  if (permission.granted) return permission.android?.accuracy === 'coarse' ? 'coarse' : 'precise'
  return permission.canAskAgain ? 'denied' : 'blocked'
}

/** Returns one of the `GPS_STATUS` numbers. */
export async function gpsStatus(): Promise<number> {
  if (!(await Location.hasServicesEnabledAsync())) return GPS_STATUS.DENIED
  const { granted, status } = await Location.getForegroundPermissionsAsync()
  if (granted) return isAndroid() ? GPS_STATUS.AUTHORIZED : GPS_STATUS.AUTHORIZED_WHENINUSE
  return status === Location.PermissionStatus.UNDETERMINED ? GPS_STATUS.NOT_DETERMINED : GPS_STATUS.DENIED
}

/** Offers to switch on the location services of Android. Returns true if they are on. */
export async function switchLocationOn(): Promise<boolean> {
  if (!isAndroid()) return Location.hasServicesEnabledAsync()
  return Location.enableNetworkProviderAsync().then(
    () => true,
    () => false,
  )
}

/** Returns one position, or rejects with a `PositionError`. */
export async function currentPosition({ highAccuracy, timeout, maximumAge }: PositionOptions): Promise<Position> {
  let timer: ReturnType<typeof setTimeout> | undefined
  // The phone itself has no timeout.
  const timedOut = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new PositionError('TIMEOUT')), timeout)
  })
  try {
    return await Promise.race([findPosition(highAccuracy, maximumAge), timedOut])
  } catch (error) {
    throw error instanceof PositionError ? error : new PositionError(errorCode(error))
  } finally {
    clearTimeout(timer)
  }
}

async function findPosition(highAccuracy: boolean, maximumAge: number): Promise<Position> {
  let found: Location.LocationObject | null = null
  if (maximumAge > 0) found = await Location.getLastKnownPositionAsync({ maxAge: maximumAge })
  const accuracy = highAccuracy ? Location.Accuracy.High : Location.Accuracy.Balanced
  // `switchLocationOn` has already asked for the location services.
  if (!found) found = await Location.getCurrentPositionAsync({ accuracy, mayShowUserSettingsDialog: false })
  return { latitude: found.coords.latitude, longitude: found.coords.longitude }
}

/** Android and iOS use different codes: ERR_LOCATION_UNAUTHORIZED, ERR_DENIED_FOREGROUND_LOCATION_PERMISSION … */
function errorCode(error: unknown): PositionErrorCode {
  const name = String((error as { code?: unknown } | null)?.code)
  if (/CANCEL/.test(name)) return 'CANCELLED'
  return /UNAUTHORIZED|DENIED/.test(name) ? 'UNAUTHORIZED' : 'UNAVAILABLE'
}
