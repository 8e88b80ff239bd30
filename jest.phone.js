const { ModernFakeTimers } = require('@jest/fake-timers')
const ReactNativeEnvironment = require('@react-native/jest-preset/jest/react-native-env')

/** Phones parse dates like "2026-12-23" and "2026-12-23T18:30:00", but none with slashes, blanks or names of months. */
const READABLE = /^\d{4}(-\d\d){0,2}(T\d\d:\d\d(:\d\d(\.\d+)?)?(Z|[+-]\d\d:\d\d)?)?$/
const asPhonesRead = value => (typeof value === 'string' && !READABLE.test(value) ? 'no date' : value)

const phoneDate = Date =>
  new Proxy(Date, {
    construct: (_, values, maker) =>
      Reflect.construct(Date, values.length === 1 ? values.map(asPhonesRead) : values, maker),
    get: (_, name) => (name === 'parse' ? text => Date.parse(asPhonesRead(String(text))) : Reflect.get(Date, name)),
  })

/**
 * Unit tests of the app parse dates like a phone, also with fake timers. Timers that a test file leaves behind are
 * cleared, because their errors would fail the tests of a later file.
 */
module.exports = class extends ReactNativeEnvironment {
  timers = []

  constructor(config, context) {
    super(config, context)
    for (const name of ['setTimeout', 'setInterval']) this.recordTimers(name)
    if (!/[\\/]App[\\/]/.test(context.testPath)) return
    this.global.Date = phoneDate(this.global.Date)
    this.fakeTimersModern = new ModernFakeTimers({ config: config.projectConfig, global: this.global })
  }

  recordTimers(name) {
    this.global[name] = new Proxy(this.global[name], {
      apply: (...call) => {
        const timer = Reflect.apply(...call)
        this.timers.push(timer)
        return timer
      },
    })
  }

  async teardown() {
    this.timers.forEach(clearTimeout)
    await super.teardown()
  }
}
