import type { StoreData } from '../../App/records/outlet'
import { wholeNumber } from '../../App/records/readers'
import { cities, localities } from '../data/localities'
import { reviewsOf } from '../data/reviews'
import { customerOf, findOutlet, outletRecord, state } from '../data/state'
import { isOpen } from '../shared/hours'
import { distanceInKm, type Position } from '../shared/positions'
import { done, refuse } from '../shared/replies'
import { get, post, type Route } from '../shared/router'

/** Farther outlets don't count as nearby, even in a large city. */
const NEARBY_KM = 25
/** Kilometres: allows for inaccurate positions indoors, and for large outlets. */
const AT_OUTLET_KM = 0.25
const REVIEWS_PER_PAGE = 20

const outletsNear = (position: Position, radius = NEARBY_KM): StoreData[] =>
  state.outlets
    .filter(outlet => distanceInKm(outlet, position) <= radius)
    .sort((a, b) => distanceInKm(a, position) - distanceInKm(b, position))

const sameName = (a = '', b = '') => a.trim().toLowerCase() === b.trim().toLowerCase()

const isCity = (name: string) => cities.some(city => sameName(city.name, name))

/** Returns the outlets of a city or around a locality. If the name is neither, those around the position. */
function outletsOf(name: string, position: Position): StoreData[] {
  const locality = localities.find(({ name: known }) => sameName(known, name))
  if (isCity(name)) return state.outlets.filter(({ city }) => sameName(city, name))
  return outletsNear(locality ?? position, locality ? 10 : NEARBY_KM)
}

const isDeliveredTo = (position: Position) =>
  state.outlets.some(outlet => distanceInKm(outlet, position) <= wholeNumber(outlet.onlineDeliveryRadius))

/** Outlets: lists, search, reviews and position checks. */
export const outletRoutes: Route[] = [
  post('client/getNearestOpenOutlet', ({ fields }) => {
    const outlet = outletsNear(fields).find(near => isOpen(near))
    return outlet ? done({ address: outletRecord(outlet) }) : refuse('No outlet near you is open at the moment.')
  }),
  get('client/getAllStores/:parent', () => done({ stores: state.outlets.map(outlet => outletRecord(outlet)) })),
  get(
    'client/getNearestStore/:parent/:latitude/:longitude/:kind/:from/:count/:phone/:name',
    ({ params: { latitude, longitude, name = '' } }) => {
      // If the app has only a name, it sends zeros as the position.
      const position = Number(latitude) && Number(longitude) ? { latitude, longitude } : undefined
      // Without a distance: this position is the middle of the city, not the customer's.
      return outletsOf(name, position ?? {}).map(outlet => outletRecord(outlet, isCity(name) ? undefined : position))
    },
  ),
  get('client/fetchNearestOutlet', ({ fields }) => {
    const list = outletsNear(fields).map(outlet => outletRecord(outlet, fields))
    if (list.length === 0) return refuse('There is no outlet near you yet.')
    return done({ list: fields.multiple === '1' ? list : list.slice(0, 1) })
  }),
  get('client/storeSelectionAPI/:parent', request => {
    const addresses = state.addresses[String(customerOf(request)?.contactMappingId)] ?? []
    return done({
      address_list: addresses.map(address => ({ ...address, deliveryAvailable: isDeliveredTo(address) ? '1' : '0' })),
      city: cities.map(({ name, latitude, longitude }) => ({
        city: name,
        latitude: String(latitude),
        longitude: String(longitude),
      })),
      banner: '',
    })
  }),
  get('client/searchLocality', ({ fields: { locality = '' } }) => {
    const text = locality.trim().toLowerCase()
    const isNamed = ({ name, locality, city }: StoreData) =>
      [name, locality, city].some(word => word?.toLowerCase().includes(text))
    return done({ localities: text ? state.outlets.filter(isNamed).map(outlet => outletRecord(outlet)) : [] })
  }),
  get('client/outletReviews', ({ fields }) => {
    const outlet = findOutlet(fields.businessId)
    if (!outlet) return refuse('There is no such outlet.')
    // "offset" is the number of the page.
    const start = wholeNumber(fields.offset) * REVIEWS_PER_PAGE
    return done({ count: reviewsOf(outlet).slice(start, start + REVIEWS_PER_PAGE) })
  }),
  get('client/getCustomerLocationCheck', ({ fields }) => {
    const outlet = findOutlet(fields.businessId)
    const isAtOutlet = outlet && distanceInKm(outlet, fields) <= AT_OUTLET_KM
    return isAtOutlet ? done() : refuse('Dine-in is for guests at the outlet.')
  }),
]
