import type { MapPoint, Region } from '../../platform/MapView.types'
import type { OrderRecord } from '../../records/order'
import { decimal, type Loose } from '../../records/readers'
import { isDeliveryOrder } from '../../services/orders/orderSteps'

const toMapPoint = (latitude: Loose, longitude: Loose): MapPoint | undefined => {
  const point = { latitude: decimal(latitude), longitude: decimal(longitude) }
  return point.latitude && point.longitude ? point : undefined
}

type OrderPositions = { outlet?: MapPoint; customer?: MapPoint; rider?: MapPoint }

/** A rider at exactly the outlet's position hasn't sent one yet. */
export function orderPositions(order: OrderRecord, rider?: MapPoint): OrderPositions {
  const outlet = toMapPoint(order.latitude, order.longitude)
  const isAtOutlet = rider && outlet && rider.latitude === outlet.latitude && rider.longitude === outlet.longitude
  return {
    outlet,
    customer: isDeliveryOrder(order) ? toMapPoint(order.delLat, order.delLong) : undefined,
    rider: isAtOutlet ? undefined : rider,
  }
}

/** Returns a region that contains all points, with some space around them. */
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
