import type { StoreData } from '../../App/records/outlet'
import { decimal, isOn } from '../../App/records/readers'
import { distanceInKm, type Position } from '../shared/positions'

export const deliversTo = (outlet: StoreData, place: Position): boolean =>
  isOn(outlet.onlineDeliveryOn) &&
  isOn(outlet.onlineOrdersDelivery) &&
  distanceInKm(outlet, place) <= decimal(outlet.onlineDeliveryRadius)
