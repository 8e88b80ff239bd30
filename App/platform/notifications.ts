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

/** The last press that was handled. Phones keep returning it as the notification that opened the app. */
let followedId: string | undefined
/**
 * A notification that was pressed without a listener, for example while an outlet is chosen. The next screen with a
 * listener handles it.
 */
let pendingPress: Notification | undefined

async function tellListeners({ type, detail }: Event) {
  if (type === EventType.PRESS && listeners.get(type)?.size) followedId = detail.notification?.id
  else if (type === EventType.PRESS) pendingPress = detail.notification
  await Promise.all([...(listeners.get(type) ?? [])].map(listener => listener(messageOf(detail.notification))))
}

// The phone accepts one background handler, and calls it before any screen exists.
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
  // Phones keep the first settings of a channel: to change them, use another id.
  await notifee.createChannel({ ...channel, importance: AndroidImportance.HIGH, vibration: true, sound: 'default' })
  // iPhones have no channels, and report dismissals only for notifications with a category.
  await notifee.setNotificationCategories([{ id: channel.id }])
}

/** A notification isn't shown if one of its values is not a text. */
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

/** On Android, other apps can start this one with a made-up notification. It then has no `pressAction`. */
async function readLaunchNotification(): Promise<Notification | undefined> {
  const launch = await notifee.getInitialNotification()
  return launch?.pressAction && launch.notification
}

export const launchNotification: Notifications['launchNotification'] = async () => {
  const pressed = pendingPress ?? (await readLaunchNotification())
  pendingPress = undefined
  if (!pressed || pressed.id === followedId) return null
  followedId = pressed.id
  return messageOf(pressed)
}

export const setBadge: Notifications['setBadge'] = count => notifee.setBadgeCount(count)
