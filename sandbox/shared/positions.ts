import { getDistance } from 'geolib'
import type { Loose } from '../../App/records/readers'
import { type Locality, localities } from '../data/localities'

export type Position = { latitude?: Loose; longitude?: Loose }

const isPosition = ({ latitude, longitude }: Position) =>
  [latitude, longitude].every(value => value != null && value !== '' && Number.isFinite(Number(value)))

/** Returns the distance as the crow flies, or NaN if a position is unknown. */
export const distanceInKm = (a: Position, b: Position): number =>
  isPosition(a) && isPosition(b)
    ? getDistance(
        { latitude: Number(a.latitude), longitude: Number(a.longitude) },
        { latitude: Number(b.latitude), longitude: Number(b.longitude) },
      ) / 1000
    : NaN

/** Farther from all localities, a position has no name. */
const CITY_RADIUS_KM = 40

export function nearestLocality(position: Position): Locality | undefined {
  const [nearest] = localities
    .map(locality => ({ locality, distance: distanceInKm(position, locality) }))
    .filter(({ distance }) => distance <= CITY_RADIUS_KM)
    .sort((a, b) => a.distance - b.distance)
  return nearest?.locality
}

export function addressAt(position: Position, { name, city, state, pinCode }: Locality): string {
  // Derived from the position, so that it always has the same house number.
  const house = 1 + (Math.round((Number(position.latitude) + Number(position.longitude)) * 10_000) % 140)
  return `${house}, ${name}, ${city}, ${state} ${pinCode}`
}
