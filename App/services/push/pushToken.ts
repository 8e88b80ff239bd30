import { BusinessData } from '../../config/brand'
import { deviceInfo } from '../../platform/deviceInfo'
import { phoneOs } from '../../platform/phoneOs'
import { askPushPermission, pushToken } from '../../platform/push'
import { isOn, type PlatformReply } from '../../records/readers'
import { API_CALL_TYPE, GET_FCM_API } from '../api/ApiUrls'
import { makeApiCall } from '../api/makeApiCall'
import {
  getFcmToken,
  getUserData,
  isFcmApiCalled,
  isLoggedIn,
  setFcmToken,
  setIsFcmApiCalled,
} from '../storage/storageHelpers'

/** Asks whether messages may come, and tells the platform where they reach the customer. */
export async function setUpPushToken() {
  try {
    if (!(await askPushPermission())) return
    const token = await pushToken()
    if (token) await keepPushToken(token)
  } catch (error) {
    // No messaging service on this phone, or no connection to it: the next start tries again.
    console.debug('Push token:', error instanceof Error ? error.message : error)
  }
}

/** The platform hears of a token until it has acknowledged it, and of each new one. */
export async function keepPushToken(token: string) {
  const known = await getFcmToken()
  if (token !== known) await setIsFcmApiCalled(false)
  await setFcmToken(token)
  const isRegistered = await isFcmApiCalled()
  const hasCustomer = await isLoggedIn()
  if (hasCustomer && !isRegistered) await registerPushToken(token)
}

async function registerPushToken(token: string) {
  const user = await getUserData()
  const address = GET_FCM_API(
    user?.contactId,
    BusinessData.PARENT_ID,
    encodeURIComponent(user?.phone ?? ''),
    encodeURIComponent(token),
    encodeURIComponent(deviceInfo().uniqueId),
    phoneOs() === 'ios' ? 'I' : 'A',
  )
  const acknowledge = (reply: PlatformReply) => void (isOn(reply.status) && setIsFcmApiCalled(true))
  await makeApiCall(API_CALL_TYPE.GET_CALL, address, acknowledge, () => {})
}
