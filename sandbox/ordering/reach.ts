import type { StoreData } from '../../App/records/outlet'
import { decimal, isOn } from '../../App/records/readers'
import { kilometres, type Place } from '../shared/places'

/** Does the outlet bring its pizza there? */
export const deliversTo = (outlet: StoreData, place: Place): boolean =>
  isOn(outlet.onlineDeliveryOn) &&
  isOn(outlet.onlineOrdersDelivery) &&
  kilometres(outlet, place) <= decimal(outlet.onlineDeliveryRadius)
