import type { PushMessage, PushPayload } from '../records/link'

export type NotificationChannel = { id: string; name: string }

export type LocalNotification = {
  channelId: string
  title?: string
  body?: string
  /** Address of a picture. */
  image?: string
  /** Travels along and comes back when the notification is pressed or dismissed. */
  data: PushPayload
}

/** The phone lets the app sleep only when the answer's promise has settled. */
export type NotificationListener = (message: PushMessage) => unknown

export type Notifications = {
  /** People can silence each channel in the phone's settings. */
  createChannel(channel: NotificationChannel): Promise<void>
  showNotification(notification: LocalNotification): Promise<void>
  onNotificationPress(listener: NotificationListener): () => void
  onNotificationDismiss(listener: NotificationListener): () => void
  /** The notification whose press started the app; told once, so that no later screen acts on it again. */
  launchNotification(): Promise<PushMessage | null>
  /** The number on the app's icon. */
  setBadge(count: number): Promise<void>
}
