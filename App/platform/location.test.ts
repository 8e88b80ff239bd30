/*
 * Checks how the browser and the phone versions turn permissions, positions and errors into the
 * app's own values. For the browser, `browser` replaces the global `navigator` and must run before
 * the call under test; for phones, the mocked `getCurrentPositionAsync` decides the outcome. The
 * browser version is loaded once for all tests, so a position kept from a prompt lasts until
 * `currentPosition` takes it or the next prompt clears it.
 */
import { getCurrentPositionAsync } from 'expo-location'
import { currentPosition as phonePosition } from './location'
import { currentPosition, gpsStatus, locationAccess } from './location.web'

// Jest moves this call above the imports. `Accuracy` may be empty because its values are only
// passed on to the mock.
jest.mock('expo-location', () => ({ Accuracy: {}, getCurrentPositionAsync: jest.fn() }))

/**
 * What the browser gives to the success callback, or to the failure callback.
 */
type Reply = { coords: { latitude: number; longitude: number } } | { code: number }

/** Simulates a browser with this permission before and after the prompt, and with this result of locating. */
function browser(state: PermissionState, afterAsking: PermissionState = state, answer: Reply = { code: 3 }) {
  // A real `EventTarget`, since the page waits for its "change" event and then reads `state` from
  // the same object.
  const permission = Object.assign(new EventTarget(), { state })
  const getCurrentPosition = jest.fn((found: (answer: Reply) => void, failed: (answer: Reply) => void) => {
    // The state must change before the event, because the listener reads it at once. After a
    // change neither callback runs, so the event alone has to end the wait.
    permission.state = afterAsking
    if (afterAsking !== state) permission.dispatchEvent(new Event('change'))
    else if ('coords' in answer) found(answer)
    else failed(answer)
  })
  const navigator = { permissions: { query: async () => permission }, geolocation: { getCurrentPosition } }
  Object.defineProperty(globalThis, 'navigator', { value: navigator, configurable: true })
  return getCurrentPosition
}

test.each([
  ['granted', 'granted', 'precise'],
  ['prompt', 'granted', 'precise'],
  ['prompt', 'denied', 'blocked'],
  ['denied', 'denied', 'blocked'],
] as const)('permission "%s", and "%s" after the prompt: access is "%s"', async (before, after, access) => {
  browser(before, after)
  expect(await locationAccess(true)).toBe(access)
})

// An Apple browser may say "prompt" even after the customer has agreed, so there it counts like
// "granted" and gives 3. Elsewhere "prompt" means undecided and gives 0.
test.each([
  ['granted', 'Google Inc.', 3],
  ['prompt', 'Google Inc.', 0],
  ['prompt', 'Apple Computer, Inc.', 3],
  ['denied', 'Apple Computer, Inc.', 2],
] as const)('permission "%s" in a browser by %s: GPS status %i', async (state, vendor, status) => {
  browser(state)
  Object.assign(navigator, { vendor })
  expect(await gpsStatus()).toBe(status)
})

test('if the customer closes the prompt without an answer, it can be shown again', async () => {
  // Code 1 is a refusal, but the permission still reads "prompt" afterwards, so the result is
  // "denied" and not "blocked".
  browser('prompt', 'prompt', { code: 1 })
  expect(await locationAccess(true)).toBe('denied')
})

// Only the second system passes as Safari and gets 30 seconds. The first gives up after 8, before
// the position arrives at 20.
test.each([
  ['Android', 'denied', 'Google Inc.'],
  ['iPhone OS 18_0 like Mac OS X', 'precise', 'Apple Computer, Inc.'],
])(
  'on %s, the position is found 20 seconds after the prompt has opened: access is "%s"',
  async (system, access, vendor) => {
    jest.useFakeTimers()
    browser('prompt').mockImplementation(found => setTimeout(found, 20_000, { coords: {} }))
    Object.assign(navigator, { vendor, userAgent: `${system} Safari/604.1` })
    const answer = locationAccess(true)
    // The async variant also runs pending promises. The timers are only set after the permission
    // has been read, which takes a promise.
    await jest.advanceTimersByTimeAsync(20_000)
    expect(await answer).toBe(access)
    jest.useRealTimers()
  },
)

test('the position found by the prompt is used once, without a second search', async () => {
  // The permission stays "prompt" after the position is found, which is the case in which the page
  // keeps that position for later.
  const look = browser('prompt', 'prompt', { coords: { latitude: 18.5, longitude: 73.8 } })
  const options = { highAccuracy: true, timeout: 60_000, maximumAge: 0 }
  expect(await locationAccess(true)).toBe('precise')
  expect(await currentPosition(options)).toEqual({ latitude: 18.5, longitude: 73.8 })
  expect(look).toHaveBeenCalledTimes(1)
  // The kept position was cleared when it was used, so this call has to ask the browser again.
  await currentPosition(options)
  expect(look).toHaveBeenCalledTimes(2)
})

test('locationAccess(false) shows no prompt', async () => {
  const asked = browser('prompt', 'granted')
  expect(await locationAccess(false)).toBe('denied')
  expect(asked).not.toHaveBeenCalled()
})

test.each([
  [1, 'UNAUTHORIZED'],
  [2, 'UNAVAILABLE'],
  [3, 'TIMEOUT'],
])('error %i of the browser becomes %s', async (code, name) => {
  browser('granted', 'granted', { code })
  const position = currentPosition({ highAccuracy: true, timeout: 60_000, maximumAge: 0 })
  await expect(position).rejects.toMatchObject({ code: name })
})

// The codes are matched by parts of their names: CANCEL first, then UNAUTHORIZED or DENIED. The
// last one matches neither and falls back to UNAVAILABLE.
test.each([
  ['ERR_LOCATION_REQUEST_CANCELLED', 'CANCELLED'],
  ['ERR_LOCATION_UNAUTHORIZED', 'UNAUTHORIZED'],
  ['ERR_DENIED_FOREGROUND_LOCATION_PERMISSION', 'UNAUTHORIZED'],
  ['ERR_CURRENT_LOCATION_IS_UNAVAILABLE', 'UNAVAILABLE'],
])("a phone's %s reads %s", async (code, name) => {
  jest.mocked(getCurrentPositionAsync).mockRejectedValue(Object.assign(new Error(), { code }))
  const position = phonePosition({ highAccuracy: true, timeout: 60_000, maximumAge: 0 })
  await expect(position).rejects.toMatchObject({ code: name })
})

test('currentPosition times out on phones', async () => {
  // This search never ends, so only the timer of 20 milliseconds can settle the race.
  jest.mocked(getCurrentPositionAsync).mockReturnValue(new Promise(() => {}))
  const position = phonePosition({ highAccuracy: true, timeout: 20, maximumAge: 0 })
  await expect(position).rejects.toMatchObject({ code: 'TIMEOUT' })
})
