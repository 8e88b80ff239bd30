import { runInThisContext } from 'node:vm'

/** Sets the time zone of the tests, India's by default. The clock doesn't read Jest's copy of `process.env`. */
export const setTimeZone = (zone = 'Asia/Kolkata') => void runInThisContext(`process.env.TZ = '${zone}'`)

/** Runs the tests of a file or a `describe` in this time zone. */
export function testInTimeZone(zone: string) {
  beforeAll(() => setTimeZone(zone))
  afterAll(() => setTimeZone())
}
