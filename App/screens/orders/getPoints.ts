import type { MapPoint } from '../../platform/MapView.types'

const POINT_COUNT = 100

/** Returns a curve between two positions, because the real route isn't known. */
export function getPoints([a, b]: [MapPoint, MapPoint]): MapPoint[] {
  const control = {
    latitude: (a.latitude + b.latitude) / 2 + (b.longitude - a.longitude) / 2,
    longitude: (a.longitude + b.longitude) / 2 - (b.latitude - a.latitude) / 2,
  }
  const between = (t: number, key: keyof MapPoint) =>
    (1 - t) ** 2 * a[key] + 2 * (1 - t) * t * control[key] + t ** 2 * b[key]
  return Array.from({ length: POINT_COUNT }, (_, index) => {
    const t = index / (POINT_COUNT - 1)
    return { latitude: between(t, 'latitude'), longitude: between(t, 'longitude') }
  })
}
