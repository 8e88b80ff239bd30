import type { ReservationRecord } from '../../App/records/dineIn'
import { isOn, sameId } from '../../App/records/readers'
import { customerOf, findOutlet } from '../data/state'
import { tables } from '../data/tables'
import { allOrders } from '../ordering/orders'
import { now } from '../shared/clock'
import { isOpen } from '../shared/hours'
import { resettable } from '../shared/resettable'
import { done, refuse } from '../shared/replies'
import type { SandboxRequest } from '../shared/request'
import { get, type Route } from '../shared/router'

type Booking = {
  id: string
  /** The customer's `contactMappingId` */
  customer: string
  outlet: string
  /** `YYYY-MM-DD HH:mm` in the outlet's time zone */
  scheduledAt: string
  pax: string
  bookedAt: number
  /** Known result: "1" served, "4" the guests didn't come */
  outcome?: string
}

const MINUTE_MS = 60_000
/** Until then a new booking is pending. */
const CONFIRMATION_DELAY_MS = 2 * MINUTE_MS
/** A booking counts as upcoming until its guests have left, so that they can still pay the bill. */
const VISIT_MS = 120 * MINUTE_MS
/** The outlet declines larger groups. */
const MAX_GUESTS_TOGETHER = 12

const store = resettable<{ bookings: Booking[] }>(() => ({
  bookings: [
    { customer: '50001', outlet: '422', scheduledAt: '2026-02-14 20:00', pax: '2', outcome: '1' },
    { customer: '50001', outlet: '422', scheduledAt: '2025-12-31 21:30', pax: '6', outcome: '4' },
  ].map((booking, index) => ({ ...booking, id: String(8001 + index), bookedAt: 0 })),
}))

const terms = '<ul><li>We keep your table for 15 minutes.</li><li>Call the outlet if more guests come along.</li></ul>'
const startOf = ({ scheduledAt }: Pick<Booking, 'scheduledAt'>) =>
  Date.parse(`${scheduledAt.replace(' ', 'T')}:00+05:30`)
const isOver = (booking: Booking) => startOf(booking) + VISIT_MS < now().getTime()

function statusOf(booking: Booking): string {
  const isDeclined = Number(booking.pax) > MAX_GUESTS_TOGETHER
  if (isOver(booking)) return booking.outcome ?? (isDeclined ? '3' : '1')
  if (now().getTime() - booking.bookedAt < CONFIRMATION_DELAY_MS) return '-1'
  return isDeclined ? '3' : '0'
}

const isBillPaid = ({ customer, outlet, scheduledAt }: Booking) =>
  allOrders().some(
    order =>
      order.outletBill &&
      order.isPlaced &&
      order.customer === customer &&
      sameId(order.businessId, outlet) &&
      order.invoicedAt >= scheduledAt,
  )

function recordOf(booking: Booking): ReservationRecord {
  const { id, name, logo, feedFlow, locality, city, latitude, longitude, contactNumber, tessara_pay } =
    findOutlet(booking.outlet) ?? {}
  return {
    appointmentId: booking.id,
    status: statusOf(booking),
    scheduledAt: `${booking.scheduledAt}:00`,
    pax: booking.pax,
    tnc: terms,
    id,
    name,
    logo,
    feedFlow,
    locality,
    city,
    latitude,
    longitude,
    contactNumber,
    tessara_pay: isBillPaid(booking) ? 0 : tessara_pay,
  }
}

/** Returns the customer's upcoming bookings, the next one first, or the past ones, the latest first. */
export function reservationsOf(request: SandboxRequest, when: 'upcoming' | 'past'): ReservationRecord[] {
  const customer = customerOf(request)
  return store.bookings
    .filter(booking => sameId(booking.customer, customer?.contactMappingId) && isOver(booking) === (when === 'past'))
    .sort((a, b) => (when === 'upcoming' ? startOf(a) - startOf(b) : startOf(b) - startOf(a)))
    .map(recordOf)
}

/** Tables and reservations. */
export const dineInRoutes: Route[] = [
  get('client/verifyTableList', ({ fields }) => {
    const outlet = findOutlet(fields.businessId)
    if (!outlet || !isOn(outlet.dineInOrders)) return refuse('This outlet has no tables to order from.')
    const table = fields.tableId
      ? tables.find(({ id }) => id === fields.tableId?.toLowerCase())
      : tables.find(({ tableName }) => tableName.replace(/\D/g, '') === fields.tableName?.replace(/^t/i, '').trim())
    if (!table) return refuse('We can’t find this table. Please check its number.')
    const { tableName, server_name } = table
    return done({ details: [{ tableName, server_name }], server_name })
  }),
  get('client/addReservation', request => {
    const { businessId, scheduledAt = '', pax = '' } = request.fields
    const outlet = findOutlet(businessId)
    const customer = customerOf(request)
    if (!customer) return refuse('Please sign in to book a table.')
    if (!outlet || !isOn(outlet.reservationAllowed)) return refuse('Tables can’t be booked at this outlet.')
    if (!(Number(pax) >= 1 && Number(pax) <= 20)) return refuse('We book tables for up to 20 guests.')
    const start = startOf({ scheduledAt })
    if (!(start > now().getTime())) return refuse('Please choose a time that is still to come.')
    if (!isOpen(outlet, new Date(start))) return refuse('We are closed at that time.')
    const taken = store.bookings.filter(other => sameId(other.outlet, outlet.id) && startOf(other) === start)
    if (taken.length >= tables.length) return refuse('All tables are taken at this time.')
    store.bookings.push({
      id: String(8001 + store.bookings.length),
      customer: String(customer.contactMappingId),
      outlet: String(outlet.id),
      scheduledAt,
      pax,
      bookedAt: now().getTime(),
    })
    return done({ tnc: terms })
  }),
  ...(['upcoming', 'past'] as const).map((when): Route =>
    get(`client/getReservationList/${when}`, request => done({ list: reservationsOf(request, when) })),
  ),
]
