import { useState } from 'react'
import { GPS_STATUS } from '../../config/brand'
import { gpsStatus, locationAccess } from '../../platform/location'
import { phoneOs } from '../../platform/phoneOs'

const offStates: number[] = [GPS_STATUS.NOT_DETERMINED, GPS_STATUS.RESTRICTED, GPS_STATUS.DENIED]
const onStates: number[] = [GPS_STATUS.AUTHORIZED, GPS_STATUS.AUTHORIZED_WHENINUSE]

/** Can the customer be located? Looks without asking; null stands for "not known yet" and counts as yes. */
export function useGpsState() {
  const [isGpsEnabled, setIsGpsEnabled] = useState<boolean | null>(null)
  const [permissionAvailable, setPermissionAvailable] = useState<boolean | null>(null)
  const [isReady, setIsReady] = useState(false)

  async function readGpsState() {
    // On an iPhone the state of the location services tells about the permission as well.
    if (phoneOs() === 'android') {
      const allowed = (await locationAccess(false)) === 'precise'
      setPermissionAvailable(allowed)
      if (!allowed) return setIsGpsEnabled(false)
    }
    const status = await gpsStatus()
    if (offStates.includes(status)) setIsGpsEnabled(false)
    if (onStates.includes(status)) setIsGpsEnabled(true)
  }

  async function checkGpsStatus() {
    try {
      await readGpsState()
    } catch (error) {
      console.warn('The location services gave no answer:', error)
      setIsGpsEnabled(false)
    }
    setIsReady(true)
  }

  return { isGpsEnabled, permissionAvailable, checkGpsStatus, isReady }
}
