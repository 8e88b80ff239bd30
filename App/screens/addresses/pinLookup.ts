import { BusinessData } from '../../config/brand'
import { buildSetting } from '../../config/buildSettings'
import { getAppState } from '../../core/AppContext'
import type { MapPoint } from '../../platform/MapView.types'
import type { GeocodeReply } from '../../records/address'
import { decimal, type Loose } from '../../records/readers'
import { GET_GEOCODE_ADDRESS_API } from '../../services/api/ApiUrls'
import { fetchReply } from '../../services/api/fetchReply'
import { getUserData } from '../../services/storage/storageHelpers'

/** About eleven metres */
const SAME_POSITION_DEGREES = 0.0001
/** The map must be still for this time before the address is looked up. */
const LOOKUP_DELAY_MS = 800

type LoosePosition = { latitude?: Loose; longitude?: Loose }
const isNear = (a: Loose, b: Loose) => Math.abs(decimal(a) - decimal(b)) <= SAME_POSITION_DEGREES
export const isSamePosition = (a: LoosePosition, b: LoosePosition) =>
  isNear(a.latitude, b.latitude) && isNear(a.longitude, b.longitude)

type AddressPart = { long_name?: string; types?: string[] }
type PublicReply = { results?: { formatted_address?: string; address_components?: AddressPart[] }[] }

/** Customers who aren't signed in get the address from a public service, which knows nothing about outlets. */
async function fetchFromPublicService(template: string, { latitude, longitude }: MapPoint) {
  const url = template.replace('{lat}', String(latitude)).replace('{lng}', String(longitude))
  const reply = await fetchReply<PublicReply>(url)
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

/** The server distinguishes the position of a delivery address from that of the customer. */
export type PositionKind = 'address' | 'customer'

/** Returns the address of a position, and whether the current outlet delivers there. */
async function fetchPlace(point: MapPoint, kind: PositionKind): Promise<GeocodeReply | undefined> {
  const { currentStoreData: outlet, isLoggedIn } = getAppState()
  const publicService = buildSetting('GEOCODING_URL')
  if (!isLoggedIn && publicService) return fetchFromPublicService(publicService, point)
  const user = await getUserData()
  const url = GET_GEOCODE_ADDRESS_API(
    outlet ? outlet.id : '',
    BusinessData.PARENT_ID,
    user?.contactMappingId,
    user?.phone,
    kind === 'address' ? '1' : '0',
    point.latitude,
    point.longitude,
  )
  return fetchReply<GeocodeReply>(url)
}

/**
 * Looks up the address under the pin, one request at a time and only if the map is still. If the pin moves during a
 * request, its new position is looked up next. So the address always belongs to the position. The one at `known` needs no
 * request.
 */
export function createPinLookup(
  onPlace: (point: MapPoint, reply: GeocodeReply) => void,
  known: MapPoint | undefined,
  kind: PositionKind,
) {
  let timer: ReturnType<typeof setTimeout> | undefined
  let wanted: MapPoint | undefined
  let requested = known
  let isLoading = false
  let isStopped = false

  function schedule() {
    clearTimeout(timer)
    if (!isStopped && !isLoading && wanted && !(requested && isSamePosition(wanted, requested)))
      timer = setTimeout(loadWanted, LOOKUP_DELAY_MS)
  }
  async function loadWanted() {
    const point = wanted!
    requested = point
    isLoading = true
    const reply = await fetchPlace(point, kind)
    isLoading = false
    if (isStopped) return
    // After a lost reply, any movement of the pin starts a new request. Until then there is no address.
    if (!reply) requested = undefined
    onPlace(point, reply ?? {})
    if (wanted !== point) schedule()
  }
  function lookUp(point: MapPoint) {
    wanted = point
    schedule()
  }
  return {
    lookUp,
    /** Looks up the first position, unless the pin has already moved. */
    startAt: (point: MapPoint) => wanted ?? lookUp(point),
    stop() {
      isStopped = true
      clearTimeout(timer)
    },
  }
}
