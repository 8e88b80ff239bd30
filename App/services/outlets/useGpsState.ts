import { useState } from 'react'
import { GPS_STATUS } from '../../config/brand'
import { gpsStatus, locationAccess } from '../../platform/location'
import { phoneOs } from '../../platform/phoneOs'

const offStates: number[] = [GPS_STATUS.NOT_DETERMINED, GPS_STATUS.RESTRICTED, GPS_STATUS.DENIED]
const onStates: number[] = [GPS_STATUS.AUTHORIZED, GPS_STATUS.AUTHORIZED_WHENINUSE]

/** Null means "unknown" and counts as yes. */
export type GpsState = { isGpsEnabled: boolean | null; permissionAvailable: boolean | null }

/** Shows no prompt. */
export async function readGpsState(): Promise<GpsState> {
  let permissionAvailable: boolean | null = null
  try {
    // On iPhones the GPS status includes the permission.
    if (phoneOs() === 'android') {
      permissionAvailable = (await locationAccess(false)) === 'precise'
      if (!permissionAvailable) return { permissionAvailable, isGpsEnabled: false }
    }
    const status = await gpsStatus()
    const isKnown = onStates.includes(status) || offStates.includes(status)
    return { permissionAvailable, isGpsEnabled: isKnown ? onStates.includes(status) : null }
  } catch (error) {
    console.warn('The GPS status is unknown:', error)
    return { permissionAvailable, isGpsEnabled: false }
  }
}

export function useGpsState() {
  const [state, setState] = useState<GpsState>({ isGpsEnabled: null, permissionAvailable: null })
  const [isReady, setIsReady] = useState(false)

  async function checkGpsStatus() {
    const current = await readGpsState()
    setState(current)
    setIsReady(true)
  }

  return { ...state, checkGpsStatus, isReady }
}
