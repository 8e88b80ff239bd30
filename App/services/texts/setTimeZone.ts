import { runInThisContext } from 'node:vm'

/**
 * For tests: the phone's clock follows this zone until the next call, India's without one. Tests have only a copy of the
 * environment, which clocks don't read.
 */
export const setTimeZone = (zone = 'Asia/Kolkata') => void runInThisContext(`process.env.TZ = '${zone}'`)
