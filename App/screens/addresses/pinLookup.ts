import { BusinessData } from '../../config/brand'
import { buildSetting } from '../../config/buildSettings'
import { getAppState } from '../../core/AppContext'
import type { MapPoint } from '../../platform/MapView.types'
import type { GeocodeReply } from '../../records/address'
import { GET_GEOCODE_ADDRESS_API } from '../../services/api/ApiUrls'
import { fetchReply } from '../../services/api/fetchReply'
import { getUserData } from '../../services/storage/storageHelpers'

/** About eleven metres: nearer than that it is the same place. */
const SAME_PLACE = 0.0001
/** The map has to rest so long (ms) before its place is looked up. */
const REST = 800

export const isSamePlace = (a: MapPoint, b: MapPoint) =>
  Math.abs(a.latitude - b.latitude) <= SAME_PLACE && Math.abs(a.longitude - b.longitude) <= SAME_PLACE

type AddressPart = { long_name?: string; types?: string[] }
type PublicReply = { results?: { formatted_address?: string; address_components?: AddressPart[] }[] }

/** For people who aren't signed in a public service names the place. It knows nothing of outlets. */
async function askPublicService(template: string, { latitude, longitude }: MapPoint) {
  const address = template.replace('{lat}', String(latitude)).replace('{lng}', String(longitude))
  const reply = await fetchReply<PublicReply>(address)
  const found = reply?.results?.[0]
  if (!found) return undefined
  const part = (type: string) => found.address_components?.find(({ types }) => types?.includes(type))?.long_name
  return {
    formatted_Address: found.formatted_address,
    locality: part('sublocality'),
    city: part('administrative_area_level_2'),
    state: part('administrative_area_level_1'),
    postal_code: part('postal_code'),
  }
}

/** The place under the pin in words, and whether the current outlet goes there. */
async function askForPlace(point: MapPoint): Promise<GeocodeReply | undefined> {
  const { currentStoreData: outlet, isLoggedIn } = getAppState()
  const publicService = buildSetting('GEOCODING_URL')
  if (!isLoggedIn && publicService) return askPublicService(publicService, point)
  const user = await getUserData()
  const address = GET_GEOCODE_ADDRESS_API(
    outlet ? outlet.id : '',
    BusinessData.PARENT_ID,
    user?.contactMappingId,
    user?.phone,
    '1',
    point.latitude,
    point.longitude,
  )
  return fetchReply<GeocodeReply>(address)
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
