import type { PushMessage } from '../records/link'

/** The phone suspends the app only after the returned promise has settled. */
export type PushListener = (message: PushMessage) => unknown

export type Push = {
  /** Returns whether messages may be shown, and asks the customer if necessary. */
  askPushPermission(): Promise<boolean>
  /** Returns null if the device has no messaging service. */
  pushToken(): Promise<string | null>
  /** The device then gets no more messages for this token. Rejects without a connection. */
  deletePushToken(): Promise<void>
  onTokenChange(listener: (token: string) => void): () => void
  /** For messages that arrive while the app is in the foreground */
  onMessage(listener: PushListener): () => void
  /** For notifications that the system has shown and that were pressed while the app was in the background */
  onMessageOpened(listener: PushListener): () => void
  /**
   * For messages that arrive while the app is in the background or closed. There is only one listener, which must be
   * set before any screen opens.
   */
  onBackgroundMessage(listener: PushListener): void
  /** Returns the message whose notification opened the app, but only once. */
  launchMessage(): Promise<PushMessage | null>
}
