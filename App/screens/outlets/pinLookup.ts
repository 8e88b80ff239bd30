import { BusinessData } from '../../config/brand'
import { getAppState } from '../../core/AppContext'
import type { MapPoint } from '../../platform/MapView.types'
import type { GeocodeReply } from '../../records/address'
import { API_CALL_TYPE, GET_GEOCODE_ADDRESS_API } from '../../services/api/ApiUrls'
import { makeApiCall } from '../../services/api/makeApiCall'
import { getUserData } from '../../services/storage/storageHelpers'

/** About eleven metres: nearer than that it is the same place. */
const SAME_PLACE = 0.0001
/** The map has to rest so long (ms) before its place is looked up. */
const REST = 800

export const isSamePlace = (a: MapPoint, b: MapPoint) =>
  Math.abs(a.latitude - b.latitude) <= SAME_PLACE && Math.abs(a.longitude - b.longitude) <= SAME_PLACE

/** The place under the pin in words, and whether the current outlet goes there. */
async function askForPlace({ latitude, longitude }: MapPoint): Promise<GeocodeReply | undefined> {
  const { currentStoreData: outlet } = getAppState()
  const user = await getUserData()
  const address = GET_GEOCODE_ADDRESS_API(
    outlet ? outlet.id : '',
    BusinessData.PARENT_ID,
    user?.contactMappingId,
    user?.phone,
    '1',
    latitude,
    longitude,
  )
  let reply: GeocodeReply | undefined
  await makeApiCall<GeocodeReply>(API_CALL_TYPE.GET_CALL, address, answer => (reply = answer))
  return reply
}

/**
 * Looks up where the pin stands, one request at a time and only when the map rests. A place that the pin reaches
 * meanwhile is looked up next, so that text and position always belong together.
 */
export function createPinLookup(onPlace: (point: MapPoint, reply: GeocodeReply) => void) {
  let timer: ReturnType<typeof setTimeout> | undefined
  let wanted: MapPoint | undefined
  let asked: MapPoint | undefined
  let isAsking = false
  let hasEnded = false

  function schedule() {
    clearTimeout(timer)
    if (!hasEnded && !isAsking && wanted && !(asked && isSamePlace(wanted, asked))) timer = setTimeout(ask, REST)
  }
  async function ask() {
    const point = wanted!
    asked = point
    isAsking = true
    const reply = await askForPlace(point)
    isAsking = false
    if (hasEnded) return
    // Without an answer the next movement asks again, however small it is. Until then the place has no name.
    if (!reply) asked = undefined
    onPlace(point, reply ?? {})
    if (wanted !== point) schedule()
  }
  function lookUp(point: MapPoint) {
    wanted = point
    schedule()
  }
  return {
    lookUp,
    /** The place to start with, unless the pin has been moved already. */
    begin: (point: MapPoint) => wanted ?? lookUp(point),
    end() {
      hasEnded = true
      clearTimeout(timer)
    },
  }
}
