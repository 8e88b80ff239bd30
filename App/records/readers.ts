/** The server sends numbers as numbers or as text, and null or nothing for a missing field. */
export type Loose = string | number | null | undefined

/** The common fields of all replies */
export type ServerReply = {
  status?: Loose
  msg?: string
  message?: string
  desc?: string
  force_logout?: Loose
}

/** Compares ids as text. A missing id equals nothing, not even another missing id. */
export const sameId = (a: Loose, b: Loose): boolean => a != null && b != null && String(a) === String(b)

export const isOn = (flag: Loose): boolean => Number(flag) === 1

/** Returns 12 for "12 min" and for "12.5", and 0 if the value doesn't start with a number. */
export const wholeNumber = (value: Loose): number => finiteOrZero(parseInt(String(value), 10))

/** Returns 249.5 for "249.50 only", and 0 if the value doesn't start with a number. */
export const decimal = (value: Loose): number => finiteOrZero(parseFloat(String(value)))

const finiteOrZero = (number: number) => (Number.isFinite(number) ? number : 0)

/** Returns true for any amount of money, 0 included. */
export const isAmount = (value: Loose): boolean => value != null && value !== '' && Number.isFinite(Number(value))

export const isNonZeroAmount = (value: Loose): boolean => isAmount(value) && decimal(value) !== 0

/** Compares two totals. The server may have rounded one of them to whole rupees. */
export const isSameTotal = (one: Loose, other: Loose): boolean => Math.abs(decimal(one) - decimal(other)) < 1

/** Returns the previous record if both are equal, so that views don't render again. */
export const reuseIfEqual = <Value>(previous: unknown, next: Value): Value =>
  JSON.stringify(previous) === JSON.stringify(next) ? (previous as Value) : next
