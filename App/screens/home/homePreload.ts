import { BusinessData } from '../../config/brand'
import { afterPaint } from '../../core/afterPaint'
import { getAppState, subscribeToAppState } from '../../core/AppContext'
import type { FeedPersonalData, HomeFeedResponse } from '../../records/feed'
import type { StoreData } from '../../records/outlet'
import { type Loose, sameId } from '../../records/readers'
import { GET_DISPLAY_FEED_API, GET_FEED_PERSONAL_DATA_API } from '../../services/api/ApiUrls'
import { fetchReply, REQUEST_TIMEOUT_MS } from '../../services/api/fetchReply'
import { loadMenuFeed } from '../../services/menu/menuFeed'
import { getUserData } from '../../services/storage/storageHelpers'
import { applyHomeFeed, type HomeFeed } from './applyHomeFeed'
import { restoreOrderType } from './overlays/orderTypeDecision'

const MAX_AGE_MS = 60_000

/**
 * The keys are URLs without their query. They name outlet and customer, so no other outlet or customer gets the reply.
 */
const preloads = new Map<string, { reply: Promise<unknown>; requestedAt: number }>()
const keyOf = (url: string) => url.split('?')[0]

const homeFeedUrl = (outletId: Loose) => GET_DISPLAY_FEED_API(BusinessData.PARENT_ID, outletId)
async function personalDataUrl(outlet: Loose) {
  const user = await getUserData()
  // Anybody can send a link with any name: it must not lead to another endpoint, not even on a server that decodes it.
  const name = String(outlet).replace(/[/?#\\]|%(2f|5c)/gi, '-')
  return GET_FEED_PERSONAL_DATA_API(user?.contactMappingId, user?.phone, name)
}

let preloadedFeed: { outletId: Loose; feed: HomeFeed } | undefined

/** Returns the outlet's feed if it was preloaded and not taken yet. */
export const getPreloadedFeed = (outletId: Loose): HomeFeed | undefined =>
  preloadedFeed && sameId(preloadedFeed.outletId, outletId) ? preloadedFeed.feed : undefined

/** Like `getPreloadedFeed`, but returns the feed only once. */
export function takePreloadedFeed(outletId: Loose): HomeFeed | undefined {
  const feed = getPreloadedFeed(outletId)
  if (feed) preloads.delete(keyOf(homeFeedUrl(outletId)))
  preloadedFeed = undefined
  return feed
}

/**
 * Requests what the home screen of this outlet needs, while the splash screen is shown. The replies are dropped if
 * another outlet becomes current.
 */
export async function preloadHome(outlet: StoreData) {
  // If the header showed the order types after the first frame, the feed would move down.
  void restoreOrderType()
  const feedUrl = homeFeedUrl(outlet.id)
  const feedRequest = preload<HomeFeedResponse>(feedUrl)
  void preload(await personalDataUrl(outlet.id))
  loadMenuFeed(outlet).catch(() => {})
  const outletId = await nextOutletId()
  if (!sameId(outletId, outlet.id)) return preloads.clear()
  loadMenuFeed(outlet).catch(() => {}) // Stores the menu, now that its outlet is the current one.
  const reply = await feedRequest
  if (reply?.feed && preloads.has(keyOf(feedUrl))) preloadedFeed = { outletId, feed: applyHomeFeed(reply) }
}

function preload<Reply>(url: string): Promise<Reply | undefined> {
  const reply = fetchReply<Reply>(url)
  preloads.set(keyOf(url), { reply, requestedAt: Date.now() })
  void reply.then(found => found ?? preloads.delete(keyOf(url)))
  return reply
}

/** Resolves when an outlet becomes current. */
const nextOutletId = () =>
  new Promise<Loose>(resolve => {
    const unsubscribe = subscribeToAppState(() => {
      const { currentStoreData: outlet } = getAppState()
      if (!outlet) return
      unsubscribe()
      resolve(outlet.id)
    })
  })

export const fetchHomeFeed = (outletId: Loose) => fetchOnce<HomeFeedResponse>(homeFeedUrl(outletId))
export const fetchPersonalData = async (outlet: Loose) => fetchOnce<FeedPersonalData>(await personalDataUrl(outlet))

/** Returns the preloaded reply, if there is a recent one. If it was lost, one more request is sent. */
async function fetchOnce<Reply>(url: string): Promise<Reply | undefined> {
  const preloaded = preloads.get(keyOf(url))
  preloads.delete(keyOf(url))
  if (!preloaded || Date.now() - preloaded.requestedAt > MAX_AGE_MS) return fetchReply<Reply>(url)
  const reply = (await preloaded.reply) as Reply | undefined
  const hasTimedOut = Date.now() - preloaded.requestedAt >= REQUEST_TIMEOUT_MS
  if (!reply) return hasTimedOut ? undefined : fetchReply<Reply>(url)
  // The home screen is just opening: applying the reply at once would delay its first frame.
  await new Promise<void>(afterPaint)
  return reply
}
