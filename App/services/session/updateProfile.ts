import { UPDATE_USER_DATA } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import { type ServerReply, sameId } from '../../records/readers'
import type { UserData } from '../../records/user'
import { GET_UPDATE_PROFILE_API } from '../api/ApiUrls'
import { fetchReply, toFormData } from '../api/fetchReply'
import { getUserData, saveUserData } from '../storage/storageHelpers'
import { markSignedIn } from './markSignedIn'

/** They are sent in this order. */
type ProfileFields = { name: string; email: string } & Record<string, string>

/** Returns undefined if there was no reply, or if another customer has signed in meanwhile. */
export async function updateProfile(fields: ProfileFields, referralCode = ''): Promise<ServerReply | undefined> {
  const user = await getUserData()
  if (!user) return undefined
  const form = toFormData(referralCode ? { ...fields, referralCode } : fields)
  const url = GET_UPDATE_PROFILE_API(
    fields.name,
    fields.email,
    user.contactMappingId,
    user.token,
    user.contactId,
    encodeURIComponent(referralCode),
  )
  const reply = await fetchReply<ServerReply>(url, form)
  const currentUser = await getUserData()
  return sameId(currentUser?.contactMappingId, user.contactMappingId) ? reply : undefined
}

/** Call it only after the server has accepted the changes. */
export async function storeProfile(changes: Partial<UserData>): Promise<void> {
  const user = await getUserData()
  const userData = { ...user, ...changes }
  await saveUserData(userData)
  dispatchAction({ type: UPDATE_USER_DATA, userData })
}

/** Like `storeProfile`, but also completes the sign-in, which has waited for the profile. */
export async function storeFirstProfile(changes: Partial<UserData>): Promise<void> {
  await storeProfile(changes)
  await markSignedIn()
}
