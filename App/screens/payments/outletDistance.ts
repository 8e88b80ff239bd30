/*
 * Measures how far a customer is from an outlet and turns whole metres into the sentence for the
 * page, with a flag that marks the customer as too far away.
 */
import { getPreciseDistance } from 'geolib'
import type { Position } from '../../platform/location'
import { decimal, type Loose } from '../../records/readers'
import { fixDecimalPoints } from '../../services/texts/commonUtils'

export type OutletDistance = { text: string; /** The customer is too far away to be at a table. */ isFar: boolean }

const METRES_PER_KM = 1000
const NEAR_METRES = 100

/** Returns the distance in whole metres. */
export const metresBetween = (outlet: { latitude?: Loose; longitude?: Loose }, customer: Position): number =>
  getPreciseDistance({ latitude: decimal(outlet.latitude), longitude: decimal(outlet.longitude) }, customer)

/**
 * 999 is still told in metres and 1000 in km. The flag changes earlier, at exactly 100 metres.
 */
export const outletDistance = (metres: number): OutletDistance => ({
  text:
    metres < METRES_PER_KM
      ? `You're ${metres} metres away from the outlet`
      : `You're ${fixDecimalPoints(metres / METRES_PER_KM)} km away from this location`,
  isFar: metres >= NEAR_METRES,
})
