import { type Loose, sameId } from '../../records/readers'
import { getAddedMenuItems, getAddedPacks, getCartAddedPacks, getData, runInTurn, storeData } from './storageHelpers'

const LOTTIE_KEY = 'lottie_shown_order'
const REVIEW_KEY = 'home_feed_in_app_review_shown_orders'
const INSTRUCTIONS_KEY = 'previous_instructions'
const UNANSWERED_KEY = 'unanswered_writes'
const TOTALS_KEY = 'shown_totals'
const MAX_INSTRUCTIONS = 5
/** The customer has one open order at each outlet. */
const MAX_TOTALS = 10

type OrderMark = { orderId: Loose }
type LottieShown = OrderMark & { lottieShown: true }
export type PreviousInstruction = OrderMark & { suggestion?: string }
type ReviewShown = OrderMark & { reviewShown: true }
type ShownTotal = OrderMark & { total: Loose }

/** The orders whose reward animation was shown */
export const getLottieShownOrder = () => readList<LottieShown>(LOTTIE_KEY)
export const setLottieShownOrder = (entry: LottieShown) => markOrder(LOTTIE_KEY, entry)

/** Removes the orders that are no longer active. */
export const keepLottieShownOrders = (activeOrders: OrderMark[]) =>
  changeList<LottieShown>(LOTTIE_KEY, list =>
    list.filter(shown => activeOrders.some(order => sameId(order.orderId, shown.orderId))),
  )

export const setHomeFeedInAppReviewShown = (orderId: Loose) => markOrder(REVIEW_KEY, { orderId, reviewShown: true })
export async function isHomeFeedInAppReviewShown(orderId: Loose): Promise<boolean> {
  const shown = (await readList<ReviewShown>(REVIEW_KEY)).find(entry => sameId(entry.orderId, orderId))
  return shown?.reviewShown ?? false
}

/** The last instructions for the kitchen, newest first */
export const getPreviousInstructions = () => readList<PreviousInstruction>(INSTRUCTIONS_KEY)

/** Replaces entries with the same order or the same text. */
export async function savePreviousInstructions(entry: PreviousInstruction | null): Promise<boolean> {
  if (!entry) return false
  const newest = { ...entry, suggestion: entry.suggestion?.trim() }
  const repeats = (old: PreviousInstruction) => sameId(old.orderId, newest.orderId) || wording(old) === wording(newest)
  return changeList<PreviousInstruction>(INSTRUCTIONS_KEY, list =>
    [newest, ...list.filter(old => !repeats(old))].slice(0, MAX_INSTRUCTIONS),
  )
}
const wording = ({ suggestion }: PreviousInstruction) => suggestion?.trim().toLowerCase()

/** Returns the total that the cart showed last for this order. */
export const getShownTotal = async (orderId: Loose): Promise<Loose> =>
  (await readList<ShownTotal>(TOTALS_KEY)).find(shown => sameId(shown.orderId, orderId))?.total
export const setShownTotal = (latest: ShownTotal) =>
  changeList<ShownTotal>(TOTALS_KEY, list =>
    [latest, ...list.filter(({ orderId }) => !sameId(orderId, latest.orderId))].slice(0, MAX_TOTALS),
  )

type UnansweredWrite = {
  key: string
  since: number
  /** Equal records that the server had before the first attempt */
  previousIds?: Loose[]
}

/** Within this time an identical request counts as a retry, later as a new one. */
const DUPLICATE_WINDOW_MS = 60 * 60_000
const isRecent = ({ since }: UnansweredWrite) => Date.now() - since < DUPLICATE_WINDOW_MS

/** Returns undefined if this wasn't sent lately, or if there was a reply. */
export const getUnanswered = async (key: string): Promise<UnansweredWrite | undefined> =>
  (await readList<UnansweredWrite>(UNANSWERED_KEY)).find(write => write.key === key && isRecent(write))

/** Null removes the entry. */
export const setUnanswered = (key: string, write: Pick<UnansweredWrite, 'previousIds'> | null) =>
  changeList<UnansweredWrite>(UNANSWERED_KEY, list => [
    ...list.filter(other => other.key !== key && isRecent(other)),
    ...(write ? [{ ...write, key, since: Date.now() }] : []),
  ])

/** True if items or packs were chosen but not ordered yet. */
export async function isCartStored(): Promise<boolean> {
  const texts = await Promise.all([getAddedMenuItems(), getCartAddedPacks(), getAddedPacks()])
  return texts.some(text => parseList(text)?.length)
}

async function markOrder<Entry extends OrderMark>(key: string, entry: Entry | null): Promise<boolean> {
  if (!entry) return false
  return changeList<Entry>(key, list => {
    const place = list.findIndex(old => sameId(old.orderId, entry.orderId))
    return place < 0 ? [...list, entry] : list.map((old, index) => (index === place ? entry : old))
  })
}

export const readList = async <Entry>(key: string) => parseList<Entry>(await getData(key)) ?? []

/** Returns false and stores nothing if the stored text is no list. */
export const changeList = <Entry>(key: string, change: (list: Entry[]) => Entry[]): Promise<boolean> =>
  runInTurn(key, async () => {
    const text = await getData(key)
    const list = parseList<Entry>(text)
    if (!list) return false
    const changed = JSON.stringify(change(list))
    if (changed !== (text ?? '[]')) await storeData(key, changed)
    return true
  })

/**
 * Reads a list whose entries end at `until`. If the phone's clock has been set back, they last for their full time from
 * now, not longer, and the list is stored so.
 */
export async function readEndingList<Entry extends { until: number }>(
  key: string,
  durationOf: (entry: Entry) => number,
): Promise<Entry[]> {
  let entries: Entry[] = []
  const limit = (entry: Entry) => ({ ...entry, until: Math.min(entry.until, Date.now() + durationOf(entry)) })
  await changeList<Entry>(key, list => (entries = list.map(limit)))
  return entries
}

/** Returns null if the text is no list. */
export function parseList<Entry>(text: string | null): Entry[] | null {
  try {
    const list: unknown = JSON.parse(text ?? '[]')
    return Array.isArray(list) ? list : null
  } catch {
    return null
  }
}
