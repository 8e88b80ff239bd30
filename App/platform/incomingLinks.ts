import { DeviceEventEmitter, Linking, Platform } from 'react-native'
import type { KeepLink, LaunchLink, OnLink } from './incomingLinks.types'

export const launchLink: LaunchLink = () => Linking.getInitialURL()

export const keepLink: KeepLink = () => {}

export const onLink: OnLink = listener => {
  const subscriptions = [Linking.addEventListener('url', ({ url }) => listener(url))]
  // On iPhones the native side reports the link of a pressed notification with an event of its own.
  if (Platform.OS === 'ios')
    subscriptions.push(
      DeviceEventEmitter.addListener('appInvokeNotification', (event?: { appInvokeNotificationKey?: string }) => {
        if (event?.appInvokeNotificationKey) listener(event.appInvokeNotificationKey)
      }),
    )
  return () => subscriptions.forEach(subscription => subscription.remove())
}
