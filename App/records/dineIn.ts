import type { Loose, ServerReply } from './readers'

/** The customer's table, as stored on the device. An empty record means no table. */
export type TableData = {
  tableId?: string
  /** The name on the table. "-1": dine-in without a table. */
  tableNumber?: string
  /** Epoch milliseconds */
  timestamp?: number
}

export type TableVerifyReply = ServerReply & {
  /** Only the first entry counts. */
  details?: { tableName?: string; server_name?: string }[]
  /** Here instead of in `details` if the customer typed the table number. */
  server_name?: string
}

export type ReservationRecord = {
  /** The reservation; `id` is the outlet. */
  appointmentId?: Loose
  id?: Loose
  /** "-1" pending, "0" confirmed, "1" served, "3" rejected, "4" no show. */
  status?: Loose
  /** `YYYY-MM-DD HH:mm:ss` in the outlet's time zone */
  scheduledAt?: string
  pax?: Loose
  /** HTML */
  tnc?: string
  contactNumber?: Loose
  latitude?: Loose
  longitude?: Loose
  locality?: string
  city?: string
  tessara_pay?: Loose
  name?: string
  logo?: string
  feedFlow?: Loose
}

/** A reservation as its own page needs it */
export type ReservationSummary = {
  /** "5 January" */
  date: string
  /** "07:30 PM" */
  time: string
  guests: number
  status: Loose
  tnc?: string | null
  contactNumber?: Loose
  latitude?: Loose
  longitude?: Loose
  locality?: string | null
  city?: string | null
  /** The outlet */
  id?: Loose
  tessara_pay?: Loose
}
