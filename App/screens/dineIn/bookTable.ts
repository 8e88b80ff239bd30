import { getAppState } from '../../core/AppContext'
import type { ReservationRecord } from '../../records/dineIn'
import { isOn, type ServerReply, sameId } from '../../records/readers'
import { ADD_RESERVATION_API, GET_UPCOMING_RESERVATION_LIST } from '../../services/api/ApiUrls'
import { fetchReply } from '../../services/api/fetchReply'
import { findRows, writeOnce } from '../../services/api/writeOnce'
import { RESERVATION } from '../../services/outlets/reservationRules'

type BookingReply = ServerReply & { tnc?: string }
type Booking = { isBooked: boolean; refusal?: string; tnc?: string }

export async function bookTable(at: string, guests: number): Promise<Booking> {
  const { currentStoreData: outlet, userData: user } = getAppState()
  const outletId = outlet ? outlet.id : ''
  const text = encodeURIComponent
  const { reply, found } = await writeOnce<BookingReply, ReservationRecord>({
    key: `table ${outletId} ${at} ${guests}`,
    send: () =>
      fetchReply(
        ADD_RESERVATION_API(
          user?.contactMappingId,
          outletId,
          text(user?.phone ?? ''),
          text(user?.name ?? ''),
          text(at),
          guests,
        ),
      ),
    async findResults() {
      const listReply = await fetchReply<ServerReply & { list?: ReservationRecord[] }>(
        GET_UPCOMING_RESERVATION_LIST(user?.contactMappingId, outletId),
      )
      return findRows(
        listReply,
        listReply?.list,
        ({ scheduledAt, pax, status }) =>
          scheduledAt?.startsWith(at) && sameId(pax, guests) && !sameId(status, RESERVATION.REJECTED),
      )
    },
    idOf: reservation => reservation.appointmentId,
  })
  return { isBooked: found !== undefined || isOn(reply?.status), refusal: reply?.msg, tnc: (found ?? reply)?.tnc }
}
