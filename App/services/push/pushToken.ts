import { BusinessData } from '../../config/brand'
import { deviceInfo } from '../../platform/deviceInfo'
import { phoneOs } from '../../platform/phoneOs'
import { askPushPermission, deletePushToken, pushToken } from '../../platform/push'
import { isOn, type ServerReply } from '../../records/readers'
import { GET_FCM_API } from '../api/ApiUrls'
import { fetchReply } from '../api/fetchReply'
import {
  getFcmToken,
  getUserData,
  runInTurn,
  isFcmApiCalled,
  isLoggedIn,
  setFcmToken,
  setIsFcmApiCalled,
} from '../storage/storageHelpers'

const QUEUE_KEY = 'push token'
/** Stored in place of the token from a sign-out until the messaging service has deleted the token. */
const DELETION_PENDING = ''

async function deleteToken() {
  await deletePushToken()
  await setFcmToken(null)
}

/**
 * The next customer must not get the messages of this one. Without a connection, `setUpPushToken` deletes the token
 * later.
 */
export const forgetPushToken = () =>
  runInTurn(QUEUE_KEY, async () => {
    await setIsFcmApiCalled(false)
    await setFcmToken(DELETION_PENDING)
    await deleteToken().catch(() => {})
  })

/**
 * Returns false for messages to a customer who signed out without a connection. The token is still valid then, and is
 * deleted now.
 */
export async function isMessageForCustomer(): Promise<boolean> {
  const token = await getFcmToken()
  if (token !== DELETION_PENDING) return true
  await forgetPushToken()
  return false
}

/** Asks the customer for permission, and registers the token with the server. */
export async function setUpPushToken() {
  try {
    if (!(await askPushPermission())) return
    const token = await runInTurn(QUEUE_KEY, async () => {
      if ((await getFcmToken()) === DELETION_PENDING) await deleteToken()
      return pushToken()
    })
    if (token) await savePushToken(token)
  } catch (error) {
    // Without a messaging service or a connection to it, the next start tries again.
    console.debug('Push token:', error instanceof Error ? error.message : error)
  }
}

/** Registers the token until the server has confirmed it. */
export async function savePushToken(token: string) {
  const savedToken = await getFcmToken()
  if (token !== savedToken) await setIsFcmApiCalled(false)
  await setFcmToken(token)
  const isRegistered = await isFcmApiCalled()
  const isSignedIn = await isLoggedIn()
  if (isSignedIn && !isRegistered) await registerPushToken(token)
}

/** For customers who sign in above an open home screen, which sets up the token only when it opens. */
export async function registerStoredToken() {
  const token = await getFcmToken()
  if (token) await savePushToken(token)
}

async function registerPushToken(token: string) {
  const user = await getUserData()
  const url = GET_FCM_API(
    user?.contactId,
    BusinessData.PARENT_ID,
    encodeURIComponent(user?.phone ?? ''),
    encodeURIComponent(token),
    encodeURIComponent(deviceInfo().uniqueId),
    phoneOs() === 'ios' ? 'I' : 'A',
  )
  const reply = await fetchReply<ServerReply>(url)
  if (isOn(reply?.status)) await setIsFcmApiCalled(true)
}
