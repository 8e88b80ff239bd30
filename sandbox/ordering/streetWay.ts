import { decimal } from '../../App/records/readers'
import { createNet, linesAt, type Point } from '../pages/streetNet'
import type { Place } from '../shared/places'

export type MapPoint = { latitude: number; longitude: number }

/** Streets that a scooter takes: about every 150 metres */
const LEVEL = 18

const toWorld = ({ latitude, longitude }: MapPoint): Point => {
  const angle = (latitude * Math.PI) / 180
  return [(longitude + 180) / 360, (1 - Math.asinh(Math.tan(angle)) / Math.PI) / 2]
}
const toMap = ([x, y]: Point): MapPoint => ({
  latitude: (Math.atan(Math.sinh(Math.PI * (1 - 2 * y))) * 180) / Math.PI,
  longitude: x * 360 - 180,
})

const steps = (from: number, to: number) =>
  Array.from({ length: Math.abs(to - from) }, (_, index) => from + Math.sign(to - from) * (index + 1))

/** From door to door along the streets of the map: first one way, then the other */
export function streetWay(from: Place, to: Place): MapPoint[] {
  const crossing = createNet(LEVEL)
  const ends = [from, to].map(({ latitude, longitude }) => ({
    latitude: decimal(latitude),
    longitude: decimal(longitude),
  }))
  const [[startColumn, startRow], [endColumn, endRow]] = ends.map(place => linesAt(crossing, LEVEL, toWorld(place)))
  const corners = [
    crossing(startColumn, startRow),
    ...steps(startColumn, endColumn).map(column => crossing(column, startRow)),
    ...steps(startRow, endRow).map(row => crossing(endColumn, row)),
  ]
  return [ends[0], ...corners.map(toMap), ends[1]]
}
