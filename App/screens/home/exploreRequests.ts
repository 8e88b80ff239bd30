import { buildSetting } from '../../config/buildSettings'
import { UPDATE_FILTER_LIST } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import { isOffline } from '../../platform/connection'
import { reportError, setCrashUser } from '../../platform/crashReports'
import type { FeedPersonalData, HomeFeedResponse, StoryPage, StoryRecord } from '../../records/feed'
import type { FilterGroup } from '../../records/menu'
import type { StoreData } from '../../records/outlet'
import { isOn, type Loose, type ServerReply, sameId } from '../../records/readers'
import type { UserData } from '../../records/user'
import { fbSetUserDataEvent, fbSetUserIdEvent } from '../../services/analytics/analyticsEvents'
import { API_CALL_TYPE, GET_FILTER_LIST_API, GET_STORIES_API, GET_STORIES_PAGES_API } from '../../services/api/ApiUrls'
import { fetchReply } from '../../services/api/fetchReply'
import { sha256Hex } from '../../services/api/hashing'
import { makeApiCall } from '../../services/api/makeApiCall'
import { newestOnly, stillCurrent } from '../../services/api/replyGuards'
import { getUserData } from '../../services/storage/storageHelpers'
import { fetchHomeFeed, fetchPersonalData } from './homePreload'

// These trackers exist outside the home screen, so that a new home screen also makes older requests obsolete.
const trackFeedRequest = newestOnly()
const trackFilterRequest = newestOnly()
const trackPersonalRequest = newestOnly()

const isCurrent = (outlet: StoreData) => {
  const current = getAppState().currentStoreData
  return Boolean(current) && sameId((current as StoreData).id, outlet.id)
}

/** Calls `onFailure` also if the reply can't be applied. */
function applyReply<Reply>(
  reply: Reply | undefined,
  onReply: (reply: Reply) => void,
  onFailure: (failure: Error) => void,
) {
  if (!reply) return onFailure(new Error(isOffline() ? 'Network Error' : 'No reply'))
  try {
    onReply(reply)
  } catch (error) {
    reportError(error, 'A reply for the home screen could not be applied')
    onFailure(error as Error)
  }
}

export async function requestHomeFeed(
  outlet: StoreData,
  onFeed: (reply: HomeFeedResponse) => void,
  onFailure: (failure: Error) => void,
) {
  const isNewest = trackFeedRequest()
  const reply = await fetchHomeFeed(outlet.id)
  if (!isNewest() || !isCurrent(outlet)) return
  if (reply && !reply.feed) onFailure(new Error('The outlet has no feed'))
  else applyReply(reply, onFeed, onFailure)
}

/** Loads the tags by which the menu can be filtered. With `isQuiet`, the previous ones stay if that fails. */
export function loadFilterList(outlet: StoreData, isQuiet = false) {
  const isNewest = trackFilterRequest()
  const storeFilters = (filterList: FilterGroup[]) => {
    if (isNewest() && isCurrent(outlet)) dispatchAction({ type: UPDATE_FILTER_LIST, filterList })
  }
  const signature = sha256Hex(`${outlet.id}${buildSetting('FILTER_LIST_SALT') ?? ''}`)
  void makeApiCall<ServerReply & { list?: FilterGroup[] }>(
    API_CALL_TYPE.GET_CALL,
    GET_FILTER_LIST_API(outlet.id, new Date().toISOString()),
    ({ status, list }) => storeFilters(isOn(status) && Array.isArray(list) ? list : []),
    () => isQuiet || storeFilters([]),
    null,
    undefined,
    { Token: signature },
  )
}

/** `outlet` is an id, or an outlet's name in a link. With `knownReply`, nothing is sent. */
export async function requestPersonalData(
  outlet: Loose,
  onReply: (reply: FeedPersonalData) => void,
  onFailure: () => void,
  knownReply?: FeedPersonalData,
) {
  const isNewest = trackPersonalRequest()
  const isSameCustomer = stillCurrent()
  const user = await getUserData()
  if (user) reportCustomer(user)
  const reply = await (knownReply ?? fetchPersonalData(outlet))
  if (isNewest() && isSameCustomer()) applyReply(reply, onReply, onFailure)
}

function reportCustomer({ contactMappingId, phone, email, name }: UserData) {
  void fbSetUserIdEvent(contactMappingId)
  void fbSetUserDataEvent(phone, email, name)
  setCrashUser({ mobile: phone, name })
}

export async function requestStories(
  outlet: StoreData,
  onStories: (stories: StoryRecord[]) => void,
  onFailure: () => void,
) {
  const user = await getUserData()
  const url = GET_STORIES_API(outlet.id, user?.contactMappingId, user?.token)
  const reply = await fetchReply<ServerReply & { stories?: StoryRecord[] }>(url)
  if (!isCurrent(outlet)) return
  if (isOn(reply?.status)) onStories(reply?.stories ?? [])
  else onFailure()
}

/** Returns undefined if the pages can't be loaded. */
export async function requestStoryPages(story: Loose): Promise<StoryPage[] | undefined> {
  const user = await getUserData()
  const { currentStoreData: outlet } = getAppState()
  const reply = await fetchReply<ServerReply & { stories?: StoryPage[] }>(
    GET_STORIES_PAGES_API(story, outlet ? outlet.id : undefined, user?.contactMappingId, user?.token),
  )
  return isOn(reply?.status) ? (reply?.stories ?? []) : undefined
}
