import { isValidVal, readsAsMissing } from '../texts/commonUtils'

/**
 * The fields that hold a list in every record of the platform that has them. Names that are a text or a record
 * elsewhere stand below, with the places where they are lists.
 */
const listFields = new Set(
  `
  active_orders address_list areas articles blog bogo_items buffets carDetails collectionItems collections concern_types
  customer_rewards deals deatils downtime_cards dynamic_delivery_rules eligible_rewards events fav_items featured
  featuredDeals featuredPartners featured_item flat_discount gift_vouchers header_images itemDetails itemList items
  items_articles items_banners items_category items_events items_merchants items_popular items_product items_section
  list list1 list2 localities locality_list methods milestone new_launch nearest_outlet newly_item nutrition od offers
  options orderDetails order_milestones orders pack_list payment_options popular posts predictions promoCodes promo_list
  promos referral_steps reservations rules_benefit safety_images safety_measure salon_deal search_keyword_list
  sectionList similar_items similar_sections slotAvailable slots slotsDetails spa_deal stores stories subItems
  subSection suggestions taxBreakUp tempCond template_arr templates txn_details upcoming_reqards user_po variants
  walletDetails wallet_details wizardSteps
  `
    .trim()
    .split(/\s+/),
)

/** Here no list is something else than an empty one: a feed or menu that failed, a bill without dishes. */
const absentOrList = new Set(['feed', 'menu', 'orderItemDetails'])

/** Lists by the field around them: an item has a text `template`, a quote its words in `quotes`. */
const listsInside = new Map([
  ['templates', 'template'],
  ['nudges', 'data'],
  ['feed', 'quotes'],
  ['nutrition', 'values'],
])

/** Lists of a single answer. */
const listsOfAnswer: [path: string, field: string][] = [
  ['client/getDeliveryAddress', 'rows'],
  ['client/getFeedPersonalData', 'rewards'],
  ['client/getProfile', 'rows'],
  ['client/getTessaraPayMetadata', 'data'],
  ['client/get_expired_redeemed_rewards', 'rewards'],
  ['client/outletReviews', 'count'],
  ['client/storeSelectionAPI', 'city'],
  ['client/verifyTableList', 'details'],
  ['buy/cart_api', 'cart'],
  ['maps/getLocalityList', 'data'],
  ['pay/getOrderInfo', 'rows'],
]

/** What is a text wherever it stands. One of digits alone, such as the code "100", can come as a number; 0 is none. */
const textFields = new Set(
  `
  address addressLine1 addressLine2 anniversary city code collectionName comments content createdAt custom_tags
  customer_name desc description dob email firstName gift_message gift_to itemName label lastName locality message msg
  name parentName phone promo promoCode promo_code remarks riderName scheduledAt secondaryImages sectionName slotName
  slug termsCondition title tnc val validDays valid_cond vegNonVeg vegNonvegBoth vegnonvegboth walletName
  `
    .trim()
    .split(/\s+/),
)

/** Entries that can be seen but do nothing when they are pressed, for want of this field: sections, dishes and sizes */
const idsOfEntries = new Map([
  ['rows menu', 'sectionId'],
  ['menu items', 'id'],
  ['items variants', 'id'],
  ['pack_list items', 'id'],
])

/** The platform's database writes this where there is no date. */
const NO_DATE = '0000-00-00'

/** The options of the payment provider go on to it as they came. */
const FOREIGN = 'json'

type Fields = Record<string, unknown>
const isRecord = (value: unknown): value is Fields => typeof value === 'object' && value !== null

/**
 * Makes every list of an answer an array without null entries. The platform sends null, "", "0" or {} for an empty list
 * and {"1": …} for one with gaps. What is missing stays missing, and whatever else is null is missing too: defaults
 * step in for both, and for the texts "null" and "undefined". Names, codes and dates are texts.
 */
export function putInOrder(url: string, answer: unknown): unknown {
  if (!isRecord(answer)) return answer
  for (const [path, field] of listsOfAnswer)
    if (field in answer && url.includes(`/${path}`)) answer[field] = asList(answer[field])
  orderWithin(answer, '')
  return Array.isArray(answer) ? asList(answer) : answer
}

function orderWithin(record: Fields | unknown[], name: string) {
  if (Array.isArray(record)) {
    // An entry stands in the field that its list has.
    for (const entry of record) if (isRecord(entry)) orderWithin(entry, name)
    return
  }
  for (const [field, value] of Object.entries(record)) {
    if (field === FOREIGN) continue
    const ordered = inOrder(name, field, value)
    if (ordered === undefined) delete record[field]
    else if (ordered !== value) record[field] = ordered
    if (isRecord(ordered)) orderWithin(ordered, field)
  }
}

function inOrder(place: string, field: string, value: unknown): unknown {
  if (Array.isArray(value) || listFields.has(field) || listsInside.get(place) === field)
    return withIds(place, field, asList(value))
  if (absentOrList.has(field)) {
    const list = withIds(place, field, asList(value))
    return list.length ? list : undefined
  }
  if (typeof value === 'number' && textFields.has(field)) return value ? String(value) : undefined
  return typeof value === 'string' && (value.startsWith(NO_DATE) || readsAsMissing(value))
    ? undefined
    : (value ?? undefined)
}

function withIds(place: string, field: string, list: unknown[]): unknown[] {
  const id = idsOfEntries.get(`${place} ${field}`)
  return id ? list.filter(entry => isRecord(entry) && isValidVal(entry[id])) : list
}

function asList(value: unknown): unknown[] {
  if (Array.isArray(value)) return value.includes(null) ? value.filter(entry => entry !== null) : value
  if (!isRecord(value)) return []
  return Object.entries(value).flatMap(([key, entry]) => (/^\d+$/.test(key) && entry !== null ? [entry] : []))
}
