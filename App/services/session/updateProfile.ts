import { UPDATE_USER_DATA } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import { type ServerReply, sameId } from '../../records/readers'
import type { UserData } from '../../records/user'
import { GET_UPDATE_PROFILE_API } from '../api/ApiUrls'
import { fetchReply, toFormData } from '../api/fetchReply'
import { getUserData, saveUserData } from '../storage/storageHelpers'
import { markSignedIn } from './markSignedIn'

/** The form's fields, in the order in which they are sent. */
type ProfileFields = { name: string; email: string } & Record<string, string>

/** Sends the profile of the stored customer. Undefined without an answer, or when the customer is another one by then. */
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

/** Takes what the platform has accepted into the customer's record. */
export async function storeProfile(changes: Partial<UserData>): Promise<void> {
  const user = await getUserData()
  const userData = { ...user, ...changes }
  await saveUserData(userData)
  dispatchAction({ type: UPDATE_USER_DATA, userData })
}

/** The same for a customer whose sign-in waited for the profile: from now on they count as signed in. */
export async function storeFirstProfile(changes: Partial<UserData>): Promise<void> {
  await storeProfile(changes)
  await markSignedIn()
}
