import type { PushMessage, PushPayload } from '../records/link'

export type NotificationChannel = { id: string; name: string }

export type LocalNotification = {
  channelId: string
  title?: string
  body?: string
  /** The URL of an image */
  image?: string
  /** Passed on when the notification is pressed or dismissed */
  data: PushPayload
}

/** The phone suspends the app only after the returned promise has settled. */
export type NotificationListener = (message: PushMessage) => unknown

export type Notifications = {
  /** Customers can mute each channel in the phone's settings. */
  createChannel(channel: NotificationChannel): Promise<void>
  showNotification(notification: LocalNotification): Promise<void>
  onNotificationPress(listener: NotificationListener): () => void
  onNotificationDismiss(listener: NotificationListener): () => void
  /** Returns the notification that opened the app, but only once, so that no later screen handles it again. */
  launchNotification(): Promise<PushMessage | null>
  /** Sets the number on the app icon. */
  setBadge(count: number): Promise<void>
}
