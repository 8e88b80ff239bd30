/*
 * Sends made-up events through the phone version and clicks through the browser version, and
 * checks which listeners hear of them. `tellPhone` is the handler that the phone version registers
 * while it loads. That module keeps the pending press, the id of the last handled one and its
 * listeners from test to test, so the order of the tests and their different ids matter.
 */
import notifee, { EventType, type InitialNotification } from 'react-native-notify-kit'
import { launchNotification, onNotificationDismiss, onNotificationPress, showNotification } from './notifications'
import * as page from './notifications.web'

// The values of `EventType` must differ, because they are the keys under which the listeners are
// stored.
jest.mock('react-native-notify-kit', () => ({
  __esModule: true,
  default: {
    onBackgroundEvent: jest.fn(),
    onForegroundEvent: jest.fn(),
    displayNotification: jest.fn(async () => ''),
    getInitialNotification: jest.fn(),
  },
  AndroidStyle: { BIGPICTURE: 0 },
  EventType: { DISMISSED: 0, PRESS: 1 },
}))
/**
 * The handler is registered during the import, so it is the argument of the first call. Clearing
 * the mocks before this line would lose it.
 */
const [tellPhone] = jest.mocked(notifee.onBackgroundEvent).mock.calls[0]
const data = { tg: 'order', url: '900' }

test('a notification has an image only if the message has one', async () => {
  await showNotification({ channelId: 'c', title: 'Two for one', data })
  await showNotification({ channelId: 'c', title: 'Two for one', image: 'https://a.test/p.png', data })
  const [plain, big] = jest.mocked(notifee.displayNotification).mock.calls.map(([shown]) => shown)
  expect([plain.android?.style, plain.ios?.attachments]).toEqual([undefined, undefined])
  expect([big.android?.style, big.ios?.attachments]).toEqual([
    { type: 0, picture: 'https://a.test/p.png' },
    [{ url: 'https://a.test/p.png' }],
  ])
})

test('a press passes on the message of its notification, and the phone waits for the listener', async () => {
  const steps: unknown[] = []
  const end = onNotificationPress(async message => {
    // Delays the push by one turn. If the handler didn't wait for its listeners, `steps` could
    // still be empty when it returns.
    await Promise.resolve()
    steps.push(message)
  })
  onNotificationDismiss(() => steps.push('dismissed'))
  await tellPhone({ type: EventType.PRESS, detail: { notification: { data } } })
  expect(steps).toEqual([{ data }])
  // Without this, the next press would reach the listener and would not be kept for
  // `launchNotification`.
  end()
  await tellPhone({ type: EventType.PRESS, detail: { notification: { id: 'unheard', data } } })
  await tellPhone({ type: EventType.DISMISSED, detail: { notification: { data } } })
  expect(steps).toEqual([{ data }, 'dismissed'])
  // The last press had no listener, so the next screen asks for it.
  expect(await launchNotification()).toEqual({ data })
})

test('launchNotification returns each notification once, and none whose press was handled', async () => {
  // The `pressAction` is needed: a notification without one is ignored as made up.
  const opened = (id: string) =>
    jest
      .mocked(notifee.getInitialNotification)
      .mockResolvedValue({ notification: { id, data }, pressAction: { id: '' } })
  const press = (id: string) => tellPhone({ type: EventType.PRESS, detail: { notification: { id, data } } })
  opened('1')
  // The first call remembers id 1 as handled, so the second gets the same notification from the
  // phone but returns null.
  expect([await launchNotification(), await launchNotification()]).toEqual([{ data }, null])
  // Without a window the app has no listener.
  await press('2')
  opened('2')
  expect(await launchNotification()).toEqual({ data })
  // This listener stays registered. From here on a press counts as handled and its id is
  // remembered, so 3 is not returned below.
  onNotificationPress(() => {})
  await press('3')
  opened('3')
  expect(await launchNotification()).toBeNull()
})

test('launchNotification ignores a notification that another app has made up', async () => {
  // The id differs from the last one handled, so the null can only come from the missing
  // `pressAction`.
  const faked = { notification: { id: 'faked', data } } as unknown as InitialNotification
  jest.mocked(notifee.getInitialNotification).mockResolvedValue(faked)
  expect(await launchNotification()).toBeNull()
})

test('in a browser, a press is not reported as a dismissal', async () => {
  const shown: { onclick?: () => void; onclose?: (() => void) | null }[] = []
  class PageNotification {
    static permission = 'default'
    onclick?: () => void
    onclose?: (() => void) | null
    constructor() {
      shown.push(this)
    }
    /**
     * Calls `onclose` as a browser does. A press that closed the notification without first
     * removing that handler would be reported as a dismissal too.
     */
    close() {
      this.onclose?.()
    }
  }
  Object.assign(globalThis, { Notification: PageNotification, focus: jest.fn() })
  const steps: string[] = []
  page.onNotificationPress(message => steps.push(`pressed ${message.data?.url}`))
  page.onNotificationDismiss(message => steps.push(`dismissed ${message.data?.url}`))

  // The permission is still "default", so the function returns before it creates a notification.
  await page.showNotification({ channelId: 'c', data })
  expect(shown).toHaveLength(0)
  PageNotification.permission = 'granted'
  await page.showNotification({ channelId: 'c', data })
  await page.showNotification({ channelId: 'c', data: { url: '901' } })
  shown[0].onclick?.()
  shown[1].onclose?.()
  expect(steps).toEqual(['pressed 900', 'dismissed 901'])
})
