import type { PushMessage } from '../records/link'

/** The phone lets the app sleep only when the answer's promise has settled. */
export type PushListener = (message: PushMessage) => unknown

export type Push = {
  /** May messages be shown? Asks the person where the system wants it. */
  askPushPermission(): Promise<boolean>
  /** The name under which the messaging service reaches this device; null when it has none. */
  pushToken(): Promise<string | null>
  /** No message reaches the device by its present name any more. Rejects without a connection. */
  deletePushToken(): Promise<void>
  onTokenChange(listener: (token: string) => void): () => void
  /** Messages that come while the app is in front. */
  onMessage(listener: PushListener): () => void
  /** A notification that the system itself has shown was pressed while the app was in the background. */
  onMessageOpened(listener: PushListener): () => void
  /** Messages that come while the app is in the background or closed. There is one listener, set before any screen. */
  onBackgroundMessage(listener: PushListener): void
  /** The message whose notification, shown by the system, started the app; told once. */
  launchMessage(): Promise<PushMessage | null>
}
