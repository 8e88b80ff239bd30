import { getDistance } from 'geolib'
import type { Loose } from '../../App/records/readers'
import { type Locality, localities } from '../data/localities'

export type Place = { latitude?: Loose; longitude?: Loose }

const isPlace = ({ latitude, longitude }: Place) =>
  [latitude, longitude].every(value => value != null && value !== '' && Number.isFinite(Number(value)))

/** The way through the air, or no number when either place is unknown. */
export const kilometres = (a: Place, b: Place): number =>
  isPlace(a) && isPlace(b)
    ? getDistance(
        { latitude: Number(a.latitude), longitude: Number(a.longitude) },
        { latitude: Number(b.latitude), longitude: Number(b.longitude) },
      ) / 1000
    : NaN

/** Farther out no place has a name. */
const CITY_RADIUS = 40

export function nearestLocality(place: Place): Locality | undefined {
  const [nearest] = localities
    .map(locality => ({ locality, distance: kilometres(place, locality) }))
    .filter(({ distance }) => distance <= CITY_RADIUS)
    .sort((a, b) => a.distance - b.distance)
  return nearest?.locality
}

/** One line for a point on the map. */
export function addressText(place: Place, { name, city, state, pinCode }: Locality): string {
  // The same point always has the same house.
  const house = 1 + (Math.round((Number(place.latitude) + Number(place.longitude)) * 10_000) % 140)
  return `${house}, ${name}, ${city}, ${state} ${pinCode}`
}
