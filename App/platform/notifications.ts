import notifee, {
  AndroidImportance,
  AndroidStyle,
  type Event,
  EventType,
  type Notification,
} from 'react-native-notify-kit'
import type { PushMessage, PushPayload } from '../records/link'
import type { NotificationListener, Notifications } from './notifications.types'

const listeners = new Map<EventType, Set<NotificationListener>>([
  [EventType.PRESS, new Set()],
  [EventType.DISMISSED, new Set()],
])

const messageOf = (notification?: Notification): PushMessage => ({
  data: notification?.data as PushPayload | undefined,
})

/** The press that was followed last. Phones go on naming it as the one that opened the app. */
let followedId: string | undefined
/** It was pressed while no screen could follow it, as during the choice of an outlet: the next one that can does. */
let pendingPress: Notification | undefined

async function tellListeners({ type, detail }: Event) {
  if (type === EventType.PRESS && listeners.get(type)?.size) followedId = detail.notification?.id
  else if (type === EventType.PRESS) pendingPress = detail.notification
  await Promise.all([...(listeners.get(type) ?? [])].map(listener => listener(messageOf(detail.notification))))
}

// The phone knows one handler for the app in the background, and asks it before any screen exists.
notifee.onBackgroundEvent(tellListeners)
notifee.onForegroundEvent(event => void tellListeners(event))

function listen(type: EventType, listener: NotificationListener) {
  listeners.get(type)?.add(listener)
  return () => void listeners.get(type)?.delete(listener)
}

export const onNotificationPress: Notifications['onNotificationPress'] = listener => listen(EventType.PRESS, listener)
export const onNotificationDismiss: Notifications['onNotificationDismiss'] = listener =>
  listen(EventType.DISMISSED, listener)

export const createChannel: Notifications['createChannel'] = async channel => {
  // Phones keep the settings with which they first met a channel: others need another id.
  await notifee.createChannel({ ...channel, importance: AndroidImportance.HIGH, vibration: true, sound: 'default' })
  // iPhones know no channels, and tell that a notification was dismissed only if it belongs to a category.
  await notifee.setNotificationCategories([{ id: channel.id }])
}

/** One value that is no text would keep the whole notification from being shown. */
const textsOf = (data: PushPayload) =>
  Object.fromEntries(Object.entries(data).filter(([, value]) => typeof value === 'string'))

export const showNotification: Notifications['showNotification'] = async ({ channelId, title, body, image, data }) => {
  await notifee.displayNotification({
    title,
    body,
    data: textsOf(data),
    android: {
      channelId,
      smallIcon: 'ic_notification',
      sound: 'default',
      pressAction: { id: 'default' },
      ...(image && { style: { type: AndroidStyle.BIGPICTURE, picture: image } }),
    },
    ios: { categoryId: channelId, sound: 'default', ...(image && { attachments: [{ url: image }] }) },
  })
}

export const launchNotification: Notifications['launchNotification'] = async () => {
  const pressed = pendingPress ?? (await notifee.getInitialNotification())?.notification
  pendingPress = undefined
  if (!pressed || pressed.id === followedId) return null
  followedId = pressed.id
  return messageOf(pressed)
}

export const setBadge: Notifications['setBadge'] = count => notifee.setBadgeCount(count)
