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

/**
 * Why there is no position: the answer to the phone's question, "off" for location services that stay switched off,
 * the failure of the search itself, "failed" for a phone that can't even be asked, "ended" for a run nobody waits for.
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

/** What a run is busy with once it is allowed to look; "switchingOn" waits for the customer. */
export type LocateStage = 'allowed' | 'switchingOn' | 'searching'

type LocateOptions = {
  /** Milliseconds for the search alone; the customer answers questions in their own time. */
  timeout: number
  highAccuracy?: boolean
  /** Accepts a position that was taken so many milliseconds ago. */
  maximumAge?: number
  /** Also the neighbourhood is a help: the customer corrects the place. */
  acceptsCoarse?: boolean
  /** Is the run still wanted? Asked after each step, so that no question follows a customer who has gone on. */
  isWanted?: () => boolean
  onStage?: (stage: LocateStage) => void
}

const offStates: number[] = [GPS_STATUS.NOT_DETERMINED, GPS_STATUS.RESTRICTED, GPS_STATUS.DENIED]
const pause = (time: number) => new Promise(resolve => setTimeout(resolve, time))

/** True where the search needs no word from the customer. */
export const canLocateWithoutPrompt = async (): Promise<boolean> => {
  try {
    return (await locationAccess(false)) === 'precise' && !offStates.includes(await gpsStatus())
  } catch {
    return false
  }
}

/** Asks for the permission, has the location services switched on and takes one position. Says nothing by itself. */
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
      await pause(500) // Services that have just come on know no position yet.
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
 * Tells how to allow what the phone no longer asks for. True when the customer goes to the settings for it; whoever
 * locates them goes on when they come back.
 */
export async function explainLocationSettings(access: LocationAccess): Promise<boolean> {
  if (access === 'disabled') return explainLocationServices()
  return offerSettings('Location Permission Denied', 'To enable location services, please go to your device settings.')
}

/** The same for an Android phone that tells the neighbourhood only. */
export const explainPreciseLocation = () =>
  offerSettings(
    'Use Precise Location',
    `Enable precise location on your device inside Settings ➔ Apps ➔ ${BusinessData.DISPLAY_NAME} ➔ Permissions`,
  )

async function offerSettings(title: string, text: string): Promise<boolean> {
  // Android drops a dialog that opens while its own question is still closing.
  if (phoneOs() === 'android') await pause(200)
  return new Promise(resolve => {
    const openSettings = () => {
      openAppSettings()
      resolve(true)
    }
    showDialog(
      title,
      text,
      [
        { text: 'Cancel', onPress: () => resolve(false) },
        // A page can't open the settings of its browser.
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
