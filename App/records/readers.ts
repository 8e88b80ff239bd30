/** The platform sends numbers as text or not, and leaves a field out as readily as it sends null. */
export type Loose = string | number | null | undefined

/** What every answer carries beside its own fields. */
export type ServerReply = {
  status?: Loose
  msg?: string
  message?: string
  desc?: string
  force_logout?: Loose
}

/** Ids compare as text; an absent id equals nothing, not even another absent one. */
export const sameId = (a: Loose, b: Loose): boolean => a != null && b != null && String(a) === String(b)

export const isOn = (flag: Loose): boolean => Number(flag) === 1

/** The leading whole number of "12 min" or "12.5"; 0 when there is none. */
export const wholeNumber = (value: Loose): number => finiteOrZero(parseInt(String(value), 10))

/** The leading decimal number of "249.50 only"; 0 when there is none. */
export const decimal = (value: Loose): number => finiteOrZero(parseFloat(String(value)))

const finiteOrZero = (number: number) => (Number.isFinite(number) ? number : 0)

/** A sum of money that is known, 0 included. */
export const isAmount = (value: Loose): boolean => value != null && value !== '' && Number.isFinite(Number(value))

/** A sum of money other than 0; "0.00" is none either. */
export const isNonZeroAmount = (value: Loose): boolean => isAmount(value) && decimal(value) !== 0

/** The former record when the new one says the same: whoever shows it doesn't draw again. */
export const reuseIfEqual = <Value>(previous: unknown, next: Value): Value =>
  JSON.stringify(previous) === JSON.stringify(next) ? (previous as Value) : next
