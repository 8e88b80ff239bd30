import type { DeliveryAddress } from '../../../records/address'
import { decimal } from '../../../records/readers'
import { isDelivered } from '../../../services/outlets/addressBook'
import { fixDecimalPoints, isValidVal } from '../../../services/texts/commonUtils'

/** Sorts addresses within the delivery area first, then by distance. Without distances, the server's order stays. */
export function sortAddresses(addresses: DeliveryAddress[]): DeliveryAddress[] {
  const far = ({ distance }: DeliveryAddress) => (isValidVal(distance) ? decimal(distance) : Infinity)
  const nearestFirst = (list: DeliveryAddress[]) => [...list].sort((a, b) => (far(a) === far(b) ? 0 : far(a) - far(b)))
  return [
    ...nearestFirst(addresses.filter(isDelivered)),
    ...nearestFirst(addresses.filter(address => !isDelivered(address))),
  ]
}

export function distanceText({ distance }: DeliveryAddress): string {
  if (!isValidVal(distance)) return ''
  const kilometres = decimal(distance)
  const length = kilometres < 1 ? `${Math.round(1000 * kilometres)} m` : `${fixDecimalPoints(kilometres)} km`
  return `${length} away from the outlet`
}
