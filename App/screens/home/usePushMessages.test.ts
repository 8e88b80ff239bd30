import { act, renderHook } from '@testing-library/react-native'
import { resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { registerOpenSheet } from '../../core/openSheets'
import * as notifications from '../../platform/notifications'
import * as push from '../../platform/push'
import { askTrackingPermission } from '../../platform/trackingPermission'
import type { PushMessage } from '../../records/link'
import { usePushMessages } from './usePushMessages'

const listeners: Record<string, (message: PushMessage) => unknown> = {}
function mockListen(name: string) {
  return (listener: (message: PushMessage) => unknown) => {
    listeners[name] = listener
    return () => {}
  }
}
jest.mock('../../platform/push', () => ({
  onMessage: mockListen('arrived'),
  onMessageOpened: mockListen('pressed at the system'),
  onTokenChange: () => () => {},
  launchMessage: jest.fn(async () => null),
  askPushPermission: jest.fn(async () => false),
}))
jest.mock('../../platform/trackingPermission', () => ({ askTrackingPermission: jest.fn(async () => false) }))
jest.mock('../../platform/notifications', () => ({
  onNotificationPress: mockListen('pressed'),
  launchNotification: async () => null,
  showNotification: jest.fn(async () => {}),
  setBadge: async () => {},
}))
jest.mock('../../services/api/makeApiCall', () => jest.requireActual('../../services/api/fakeServer'))
const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {})

const message = { data: { tg: 'web', title: 'Two for one', url: 'https://brivola.example/two' } }
const shown = () => jest.mocked(notifications.showNotification).mock.calls.length
beforeEach(() => {
  jest.clearAllMocks()
  resetAppState()
})

test.each([
  ['arrived', 1],
  ['pressed', 0],
  ['pressed at the system', 0],
])('a message (%s) shows %s notifications, closes open sheets and opens its page', async (how, times) => {
  const closeSheet = jest.fn()
  const end = registerOpenSheet(closeSheet)
  renderHook(usePushMessages)
  await act(async () => void (await listeners[how](message)))
  expect([shown(), navigate.mock.calls[0][0], closeSheet.mock.calls.length]).toEqual([times, 'WebViewScreen', 1])
  end()
})

test('a message whose offer has expired is neither shown nor opens its page', async () => {
  renderHook(usePushMessages)
  await act(async () => void (await listeners.arrived({ data: { ...message.data, expirytime: '1600000000' } })))
  expect([shown(), navigate.mock.calls.length]).toEqual([0, 0])
})

test('the message that started the app opens its page without being shown again', async () => {
  jest.mocked(push.launchMessage).mockResolvedValueOnce(message)
  renderHook(usePushMessages)
  await act(async () => {})
  expect([shown(), navigate.mock.calls.length]).toEqual([0, 1])
})

test('a message about an order does not close an open sheet', async () => {
  const closeSheet = jest.fn()
  const end = registerOpenSheet(closeSheet)
  renderHook(usePushMessages)
  await act(async () => void (await listeners.arrived({ data: { tg: 'refresh_order' } })))
  expect(closeSheet).not.toHaveBeenCalled()
  end()
})

test.each<[string, (answer: () => void) => unknown]>([
  ['is answered', answer => answer()],
  ['has been open for a minute', () => jest.advanceTimersByTimeAsync(30_000)],
])('the prompt for notifications waits until the one for tracking %s', async (_, proceed) => {
  jest.useFakeTimers()
  let answer = () => {}
  const prompt = new Promise<boolean>(resolve => (answer = () => resolve(true)))
  jest.mocked(askTrackingPermission).mockReturnValueOnce(prompt)
  renderHook(usePushMessages)
  await act(() => jest.advanceTimersByTimeAsync(30_000))
  expect(push.askPushPermission).not.toHaveBeenCalled()
  await act(async () => void (await proceed(answer)))
  expect(push.askPushPermission).toHaveBeenCalledTimes(1)
  jest.useRealTimers()
})
