import { runInThisContext } from 'node:vm'

/** The clock doesn't read Jest's copy of `process.env`. */
const setTimeZone = (zone: string) => void runInThisContext(`process.env.TZ = '${zone}'`)

/** Runs the tests of a file or a `describe` in this time zone. All others run in India's. */
export function testInTimeZone(zone: string) {
  beforeAll(() => setTimeZone(zone))
  afterAll(() => setTimeZone('Asia/Kolkata'))
}
