import * as messaging from '@react-native-firebase/messaging'
import notifee, { AuthorizationStatus } from 'react-native-notify-kit'
import type { PushMessage } from '../records/link'
import { phoneOs } from './phoneOs'
import type { Push } from './push.types'

const service = messaging.getMessaging()

/** The values of a message's data are always texts. */
const messageOf = ({ data, notification }: messaging.RemoteMessage): PushMessage => ({
  data: data as PushMessage['data'],
  ...(notification && { isShownBySystem: true }),
})

export const askPushPermission: Push['askPushPermission'] = async () => {
  // On Android the messaging service always agrees, but notifications need a permission.
  if (phoneOs() === 'android') {
    const { authorizationStatus } = await notifee.requestPermission()
    return authorizationStatus === AuthorizationStatus.AUTHORIZED
  }
  const permission = await messaging.requestPermission(service)
  return permission === messaging.AuthorizationStatus.AUTHORIZED
}

export const pushToken: Push['pushToken'] = () => messaging.getToken(service)
export const deletePushToken: Push['deletePushToken'] = () => messaging.deleteToken(service)
export const onTokenChange: Push['onTokenChange'] = listener => messaging.onTokenRefresh(service, listener)
export const onMessage: Push['onMessage'] = listener =>
  messaging.onMessage(service, message => listener(messageOf(message)))
export const onMessageOpened: Push['onMessageOpened'] = listener =>
  messaging.onNotificationOpenedApp(service, message => {
    followedId = message.messageId
    return listener(messageOf(message))
  })
export const onBackgroundMessage: Push['onBackgroundMessage'] = listener =>
  messaging.setBackgroundMessageHandler(service, async message => void (await listener(messageOf(message))))

/** The last press that was handled. Phones can return it again as the message that opened the app. */
let followedId: string | undefined
export const launchMessage: Push['launchMessage'] = async () => {
  const message = await messaging.getInitialNotification(service)
  if (!message || message.messageId === followedId) return null
  followedId = message.messageId
  return messageOf(message)
}
