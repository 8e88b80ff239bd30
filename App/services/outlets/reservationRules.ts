import type { ReservationRecord, ReservationSummary } from '../../records/dineIn'
import type { StoreData } from '../../records/outlet'
import { isOn, type Loose, sameId, wholeNumber } from '../../records/readers'
import { isValidVal } from '../texts/commonUtils'
import {
  convert24To12,
  getDateNumber,
  getShortMonthFromDate,
  HOUR_MS,
  outletTime,
  parseServerTime,
} from '../texts/dateHelpers'

export const RESERVATION = { PENDING: '-1', CONFIRMED: '0', SERVED: '1', REJECTED: '3', NO_SHOW: '4' } as const

type Booked = Pick<ReservationRecord, 'scheduledAt' | 'tessara_pay' | 'status'>

const VISIT_HOURS = 2
const MONTHS = 'January February March April May June July August September October November December'.split(' ')

/** Returns "5 January" in the outlet's time zone. */
export function dayAndMonthText(date: Date): string {
  const { day, month } = outletTime(date)
  return `${day} ${MONTHS[month - 1]}`
}

/** Returns "7:30 PM" for "07:30 PM". */
export const withoutLeadingZero = (time: string): string => time.replace(/^0/, '')

export const guestsText = (count: number): string => `${count} ${count > 1 ? 'Guests' : 'Guest'}`

const timeOf = ({ scheduledAt }: Booked): string => scheduledAt?.split(' ')[1] ?? ''

/** Returns the time of the visit in milliseconds, or NaN if there is none. */
const startTimeOf = ({ scheduledAt }: Booked): number => parseServerTime(scheduledAt).getTime()

const hasBegun = (booked: Booked, now: number) => startTimeOf(booked) <= now

/** Returns true from the booked time until two hours later, if the bill can be paid in the app. */
export const isPaymentAvailable = (booked: Booked, now = Date.now()): boolean =>
  isOn(booked.tessara_pay) && hasBegun(booked, now) && now <= startTimeOf(booked) + VISIT_HOURS * HOUR_MS

/** Returns what the guest should know next, for the reservation's own page or for its card, or empty text. */
export function getPaymentMessage(booked: Booked, isOwnPage = true, now = Date.now()): string {
  if (sameId(booked.status, RESERVATION.PENDING)) return 'Waiting for confirmation from the outlet'
  if (!isOn(booked.tessara_pay)) return ''
  if (!hasBegun(booked, now))
    return isOwnPage
      ? 'Reach the restaurant 15 mins before your slot'
      : 'Bill payment unlocks after your scheduled slot time'
  if (!isPaymentAvailable(booked, now)) return ''
  const [hour, minutes] = timeOf(booked).split(':')
  const end = (Number(hour) + VISIT_HOURS) % 24
  return `Pay bill between ${convert24To12(`${hour}:${minutes}`)} to ${convert24To12(`${end}:${minutes}`)}`
}

/** Returns true if the card or page reserves a strip for the payment message, even if it is empty. */
export const showsPaymentStrip = ({ tessara_pay, status }: Booked, ...states: Loose[]): boolean =>
  isOn(tessara_pay) && states.some(state => sameId(state, status))

/** Returns "7:30 PM, 5 Jan". */
export const visitTimeText = (booked: Booked): string =>
  booked.scheduledAt
    ? `${convert24To12(timeOf(booked))}, ${getDateNumber(booked.scheduledAt)} ${getShortMonthFromDate(booked.scheduledAt)}`
    : ''

type OutletFields = Pick<
  StoreData & ReservationRecord,
  'contactNumber' | 'latitude' | 'longitude' | 'locality' | 'city' | 'id' | 'tessara_pay'
>

export const outletFieldsOf = (outlet: Partial<OutletFields>) => ({
  contactNumber: outlet.contactNumber ?? null,
  latitude: outlet.latitude ?? null,
  longitude: outlet.longitude ?? null,
  locality: outlet.locality ?? null,
  city: outlet.city ?? null,
  id: outlet.id ?? null,
  tessara_pay: outlet.tessara_pay ?? null,
})

/** Returns the reservation in the form that its own page shows. */
export const summaryOf = (reservation: ReservationRecord): ReservationSummary => ({
  date: dayAndMonthText(parseServerTime(reservation.scheduledAt)),
  time: convert24To12(timeOf(reservation)).padStart('07:30 PM'.length, '0'),
  guests: wholeNumber(reservation.pax),
  tnc: isValidVal(reservation.tnc) ? reservation.tnc : null,
  status: reservation.status ?? RESERVATION.PENDING,
  ...outletFieldsOf(reservation),
})
