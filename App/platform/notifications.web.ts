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

/** Shows nothing where the person or the browser doesn't allow it. */
export const showNotification: Notifications['showNotification'] = async ({ title = '', body, image, data }) => {
  if (globalThis.Notification?.permission !== 'granted') return
  const notification = openNotification(title, { body, icon: image })
  if (!notification) return
  notification.onclose = () => dismissListeners.forEach(listener => listener({ data }))
  notification.onclick = () => {
    // It closes as well, and that is no dismissal.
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
    return undefined // Browsers on Android show those of a service worker only.
  }
}

// A page has no channels and no icon to put a number on, and a press can't open a closed one.
export const createChannel: Notifications['createChannel'] = async () => {}
export const setBadge: Notifications['setBadge'] = async () => {}
export const launchNotification: Notifications['launchNotification'] = async () => null
