import type { MapPoint, Region } from '../../platform/MapView.types'
import type { OrderRecord } from '../../records/order'
import { decimal, type Loose } from '../../records/readers'
import { isDeliveryOrder } from '../../services/orders/orderSteps'

const pointOf = (latitude: Loose, longitude: Loose): MapPoint | undefined => {
  const point = { latitude: decimal(latitude), longitude: decimal(longitude) }
  return point.latitude && point.longitude ? point : undefined
}

type OrderPlaces = { outlet?: MapPoint; door?: MapPoint; rider?: MapPoint }

/** Where everything of an order is. A rider who stands at the outlet hasn't told their place yet. */
export function orderPlaces(order: OrderRecord, rider?: MapPoint): OrderPlaces {
  const outlet = pointOf(order.latitude, order.longitude)
  const isThere = rider && outlet && rider.latitude === outlet.latitude && rider.longitude === outlet.longitude
  return {
    outlet,
    door: isDeliveryOrder(order) ? pointOf(order.delLat, order.delLong) : undefined,
    rider: isThere ? undefined : rider,
  }
}

/** All of these, with some room around them */
export function mapRegion(points: MapPoint[]): Region {
  const range = (key: keyof MapPoint) => {
    const values = points.map(point => point[key])
    const [low, high] = [Math.min(...values), Math.max(...values)]
    return { middle: (low + high) / 2, span: 1.5 * (high - low) || 0.003 }
  }
  const latitude = range('latitude')
  const longitude = range('longitude')
  return {
    latitude: latitude.middle,
    longitude: longitude.middle,
    latitudeDelta: latitude.span,
    longitudeDelta: longitude.span,
  }
}
