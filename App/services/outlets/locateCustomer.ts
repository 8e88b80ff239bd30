import { BusinessData, GPS_STATUS } from '../../config/brand'
import { showDialog } from '../../platform/dialogs'
import {
  currentPosition,
  gpsStatus,
  type LocationAccess,
  locationAccess,
  type Position,
  PositionError,
  type PositionErrorCode,
  switchLocationOn,
} from '../../platform/location'
import { openAppSettings } from '../../platform/outsideLinks'
import { isBrowser, phoneOs } from '../../platform/phoneOs'
import { delay } from '../api/fetchReply'

/**
 * Why there is no position: the permission, "off" if the location services stay off, the error of the search, "failed"
 * if the phone can't be asked, or "ended" if `isWanted` returned false.
 */
export type LocateProblem = Exclude<LocationAccess, 'precise'> | 'off' | PositionErrorCode | 'failed' | 'ended'

const NOT_LOCATED = 'Error getting your location'
export const locateProblemTexts: { [Problem in LocateProblem]?: string } = {
  denied: NOT_LOCATED,
  coarse: NOT_LOCATED,
  blocked: NOT_LOCATED,
  failed: NOT_LOCATED,
  off: 'GPS not enabled',
  UNAUTHORIZED: 'GPS not enabled',
  TIMEOUT: 'GPS not available',
}

/** "switchingOn" waits for the customer. */
export type LocateStage = 'allowed' | 'switchingOn' | 'searching'

type LocateOptions = {
  /** Applies to the search only, not to the prompts (ms). */
  timeout: number
  highAccuracy?: boolean
  /** Accepts a position that is at most this old (ms). */
  maximumAge?: number
  /** Accepts an approximate position, which the customer can correct. */
  acceptsCoarse?: boolean
  /** Checked after each step. If it returns false, no further prompt is shown. */
  isWanted?: () => boolean
  onStage?: (stage: LocateStage) => void
}

const offStates: number[] = [GPS_STATUS.NOT_DETERMINED, GPS_STATUS.RESTRICTED, GPS_STATUS.DENIED]

/** Returns true if locating needs no prompt. */
export const canLocateWithoutPrompt = async (): Promise<boolean> => {
  try {
    return (await locationAccess(false)) === 'precise' && !offStates.includes(await gpsStatus())
  } catch {
    return false
  }
}

/**
 * Asks for the permission, has the location services switched on and returns one position. Shows no messages of its
 * own.
 */
export async function locateCustomer(options: LocateOptions): Promise<Position | LocateProblem> {
  const { timeout, highAccuracy = true, maximumAge = 0, acceptsCoarse, isWanted = () => true, onStage } = options
  try {
    const access = await locationAccess(true)
    if (!isWanted()) return 'ended'
    if (access !== 'precise' && !(acceptsCoarse && access === 'coarse')) return access
    onStage?.('allowed')

    if (offStates.includes(await gpsStatus())) {
      onStage?.('switchingOn')
      if (!(await switchLocationOn())) return isWanted() ? 'off' : 'ended'
      await delay(500) // The location services need a moment before they know a position.
    }
    if (!isWanted()) return 'ended'
    onStage?.('searching')
    const position = await currentPosition({ highAccuracy, timeout, maximumAge })
    return isWanted() ? position : 'ended'
  } catch (error) {
    if (!isWanted()) return 'ended'
    return error instanceof PositionError ? error.code : 'failed'
  }
}

/**
 * Explains how to allow the position in the settings, if the phone no longer shows its prompt. Returns true if the
 * customer opens the settings: try again when the app is back in the foreground.
 */
export async function explainLocationSettings(access: LocationAccess): Promise<boolean> {
  if (access === 'disabled') return explainLocationServices()
  return offerSettings('Location Permission Denied', 'To enable location services, please go to your device settings.')
}

/** Like `explainLocationSettings`, for Android phones that give only an approximate position. */
export const explainPreciseLocation = () =>
  offerSettings(
    'Use Precise Location',
    `Enable precise location on your device inside Settings ➔ Apps ➔ ${BusinessData.DISPLAY_NAME} ➔ Permissions`,
  )

/** Returns true if the customer opens the settings. */
export async function offerSettings(title: string, text: string, refusal = 'Cancel'): Promise<boolean> {
  // Android drops a dialog that opens while its own prompt is closing.
  if (phoneOs() === 'android') await delay(200)
  return new Promise(resolve => {
    const openSettings = () => {
      openAppSettings()
      resolve(true)
    }
    showDialog(
      title,
      text,
      [
        { text: refusal, onPress: () => resolve(false) },
        // A web page can't open the browser's settings.
        ...(isBrowser ? [] : [{ text: 'Open Settings', onPress: openSettings }]),
      ],
      false,
    )
  })
}

const explainLocationServices = () =>
  new Promise<boolean>(resolve =>
    showDialog(
      'Enable Location Services',
      'Enable location services on your device inside Settings ➔ Privacy ➔ Location Services',
      [{ text: 'OK, GOT IT!', onPress: () => resolve(false) }],
      false,
    ),
  )
