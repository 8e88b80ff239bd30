/*
 * Serves the dine-in side of the sandbox: finding a table, booking one and listing bookings. New
 * bookings go into one shared in-memory list, and both list routes read it through reservationsOf,
 * which filters by customer and time. All times are compared as milliseconds, with startOf on one
 * side and the sandbox clock on the other.
 */
import type { ReservationRecord } from '../../App/records/dineIn'
import { isOn, sameId } from '../../App/records/readers'
import { customerOf, findOutlet } from '../data/state'
import { tables } from '../data/tables'
import { now } from '../shared/clock'
import { kept } from '../shared/kept'
import { done, refuse } from '../shared/replies'
import type { SandboxRequest } from '../shared/request'
import type { Route } from '../shared/router'

/**
 * The owner's id is stored with the booking for filtering, and reservationsOf takes it off before
 * a record leaves.
 */
type Booking = ReservationRecord & { contactMappingId: string }
const book = kept<{ bookings: Booking[] }>(() => ({ bookings: [] }))

const terms = '<ul><li>We keep your table for 15 minutes.</li><li>Call the outlet if more guests come along.</li></ul>'
/**
 * Reads the stored text as Indian time: "2026-12-22 19:00:00" becomes "2026-12-22T19:00:00+05:30",
 * which is 13:30 UTC. Missing or malformed text gives NaN.
 */
const startOf = ({ scheduledAt = '' }: Booking) => Date.parse(`${scheduledAt.replace(' ', 'T')}+05:30`)

/** The customer's bookings, still to come or past; the next one first. */
export function reservationsOf(request: SandboxRequest, when: 'upcoming' | 'past'): ReservationRecord[] {
  const customer = customerOf(request)
  // Without a customer nothing matches, so the list is empty. A booking that starts exactly now
  // counts as past. Sorting works on the filtered copy, so the stored order stays as it is.
  return book.bookings
    .filter(booking => customer && booking.contactMappingId === String(customer.contactMappingId))
    .filter(booking => startOf(booking) > now().getTime() === (when === 'upcoming'))
    .sort((a, b) => (when === 'upcoming' ? startOf(a) - startOf(b) : startOf(b) - startOf(a)))
    .map(({ contactMappingId: _customer, ...record }) => record)
}

/** Tables and who sits at them; bookings. */
export const dineInRoutes: Route[] = [
  {
    method: 'GET',
    path: 'client/verifyTableList',
    answer({ fields }) {
      const outlet = findOutlet(fields.businessId)
      if (!outlet || !isOn(outlet.dineInOrders)) return refuse('This outlet has no tables to order from.')
      // An id wins over a name. Names are compared by number alone, so "T7", "t7" and "7" all find
      // T7.
      const table = fields.tableId
        ? tables.find(({ id }) => id === fields.tableId?.toLowerCase())
        : tables.find(({ tableName }) => tableName.replace(/\D/g, '') === fields.tableName?.replace(/^t/i, '').trim())
      if (!table) return refuse('We can’t find this table. Please check its number.')
      const { tableName, server_name } = table
      return done({ details: [{ tableName, server_name }], server_name })
    },
  },
  {
    method: 'GET',
    path: 'client/addReservation',
    answer(request) {
      const { businessId, scheduledAt = '', pax } = request.fields
      const outlet = findOutlet(businessId)
      const customer = customerOf(request)
      if (!customer) return refuse('Please sign in to book a table.')
      if (!outlet || !isOn(outlet.reservationAllowed)) return refuse('Tables can’t be booked at this outlet.')
      // The id follows from the number of stored bookings, 8001 and then 8002, so it stays unique
      // only while bookings are never removed.
      const booking: Booking = {
        appointmentId: String(8001 + book.bookings.length),
        contactMappingId: String(customer.contactMappingId),
        id: outlet.id,
        status: '0',
        scheduledAt: `${scheduledAt}:00`,
        pax,
        tnc: terms,
        contactNumber: outlet.contactNumber,
        latitude: outlet.latitude,
        longitude: outlet.longitude,
        locality: outlet.locality,
        city: outlet.city,
        tessara_pay: outlet.tessara_pay,
        name: outlet.name,
        logo: outlet.logo,
      }
      // Written as a negation so that NaN is refused too: a comparison with NaN is false.
      if (!(startOf(booking) > now().getTime())) return refuse('Please choose a time that is still to come.')
      // Holds the bookings at this outlet with the very same start. With 12 tables, the thirteenth
      // is refused.
      const isFull = book.bookings.filter(other => sameId(other.id, outlet.id) && startOf(other) === startOf(booking))
      if (isFull.length >= tables.length) return refuse('All tables are taken at this time.')
      book.bookings.push(booking)
      return done({ tnc: terms })
    },
  },
  ...(['upcoming', 'past'] as const).map((when): Route => ({
    method: 'GET',
    path: `client/getReservationList/${when}`,
    answer: request => done({ list: reservationsOf(request, when) }),
  })),
]
