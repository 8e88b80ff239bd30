import type { NotificationListener, Notifications } from './notifications.types'

const pressListeners = new Set<NotificationListener>()
const dismissListeners = new Set<NotificationListener>()

function listen(listeners: Set<NotificationListener>, listener: NotificationListener) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

export const onNotificationPress: Notifications['onNotificationPress'] = listener => listen(pressListeners, listener)
export const onNotificationDismiss: Notifications['onNotificationDismiss'] = listener =>
  listen(dismissListeners, listener)

/** Does nothing without the customer's permission. */
export const showNotification: Notifications['showNotification'] = async ({ title = '', body, image, data }) => {
  if (globalThis.Notification?.permission !== 'granted') return
  const notification = openNotification(title, { body, icon: image })
  if (!notification) return
  notification.onclose = () => dismissListeners.forEach(listener => listener({ data }))
  notification.onclick = () => {
    // A press also closes the notification, which is no dismissal.
    notification.onclose = null
    notification.close()
    window.focus()
    pressListeners.forEach(listener => listener({ data }))
  }
}

function openNotification(title: string, options: NotificationOptions): Notification | undefined {
  try {
    return new Notification(title, options)
  } catch {
    return undefined // Browsers on Android only allow notifications of a service worker.
  }
}

// Web pages have no channels and no app icon, and notifications can't open a closed page.
export const createChannel: Notifications['createChannel'] = async () => {}
export const setBadge: Notifications['setBadge'] = async () => {}
export const launchNotification: Notifications['launchNotification'] = async () => null
