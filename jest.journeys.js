const { TestEnvironment } = require('jest-environment-node')

/** Tells `startJourneys` whether the test has failed. */
module.exports = class extends TestEnvironment {
  handleTestEvent({ name }) {
    if (name === 'test_start') this.global.hasTestFailed = false
    if (name === 'test_fn_failure') this.global.hasTestFailed = true
  }
}
