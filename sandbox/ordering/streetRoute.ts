import { decimal } from '../../App/records/readers'
import { createNet, firstLevel, linesAt, type Point, stretchOf } from '../pages/streetNet'
import type { Position } from '../shared/positions'

export type MapPoint = { latitude: number; longitude: number }

/** Streets of this level are about 300 metres apart. */
const LEVEL = 17
/** How many crossings a route may lie outside the rectangle between its ends. */
const MARGIN = 6

const toWorld = ({ latitude, longitude }: MapPoint): Point => {
  const angle = (latitude * Math.PI) / 180
  return [(longitude + 180) / 360, (1 - Math.asinh(Math.tan(angle)) / Math.PI) / 2]
}
const toMap = ([x, y]: Point): MapPoint => ({
  latitude: (Math.atan(Math.sinh(Math.PI * (1 - 2 * y))) * 180) / Math.PI,
  longitude: x * 360 - 180,
})

/**
 * Returns the cost of riding from one crossing to the next. Main roads are faster; without a street the cost is high.
 */
function travelCost(line: number, step: number, isUpright: boolean): number {
  if (stretchOf(line, step, isUpright, LEVEL) !== 'street') return 20
  return firstLevel(line, LEVEL) < 15 ? 0.7 : 1
}

type Stop = { column: number; row: number; cost: number; from?: Stop }

function findRoute([startColumn, startRow]: Point, [endColumn, endRow]: Point): Stop[] {
  const isInside = (at: number, a: number, b: number) => at >= Math.min(a, b) - MARGIN && at <= Math.max(a, b) + MARGIN
  const keyOf = ({ column, row }: Stop) => `${column} ${row}`
  const candidates = new Map<string, Stop>()
  const visited = new Set<string>()
  let stop: Stop | undefined = { column: startColumn, row: startRow, cost: 0 }
  while (stop && !(stop.column === endColumn && stop.row === endRow)) {
    const { column, row, cost } = stop
    candidates.delete(keyOf(stop))
    visited.add(keyOf(stop))
    const next: Stop[] = [
      { column: column + 1, row, cost: cost + travelCost(row, column, false) },
      { column: column - 1, row, cost: cost + travelCost(row, column - 1, false) },
      { column, row: row + 1, cost: cost + travelCost(column, row, true) },
      { column, row: row - 1, cost: cost + travelCost(column, row - 1, true) },
    ]
    for (const neighbour of next) {
      const key = keyOf(neighbour)
      const isNear =
        isInside(neighbour.column, startColumn, endColumn) &&
        isInside(neighbour.row, startRow, endRow) &&
        !visited.has(key)
      if (isNear && neighbour.cost < (candidates.get(key)?.cost ?? Infinity))
        candidates.set(key, { ...neighbour, from: stop })
    }
    stop = [...candidates.values()].reduce<Stop | undefined>(
      (best, other) => (best && best.cost <= other.cost ? best : other),
      undefined,
    )
  }
  const route: Stop[] = []
  for (; stop; stop = stop.from) route.unshift(stop)
  return route
}

export function findStreetRoute(from: Position, to: Position): MapPoint[] {
  const crossing = createNet(LEVEL)
  const [start, end] = [from, to].map(({ latitude, longitude }) => ({
    latitude: decimal(latitude),
    longitude: decimal(longitude),
  }))
  const route = findRoute(linesAt(crossing, LEVEL, toWorld(start!)), linesAt(crossing, LEVEL, toWorld(end!)))
  return [start!, ...route.map(({ column, row }) => toMap(crossing(column, row))), end!]
}
