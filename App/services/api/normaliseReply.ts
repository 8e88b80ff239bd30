import { isValidVal, isMissingText } from '../texts/commonUtils'

/**
 * Fields that hold a list in every record. Names that hold a list only in some records follow below. A test compares
 * all these tables with the types of the records.
 */
const listFields = new Set(
  `
  active_orders address_list areas articles blog bogo_items buffets carDetails collectionItems collections concern_types
  customer_rewards deals deatils downtime_cards dynamic_delivery_rules eligible_rewards events fav_items featured
  featuredDeals featuredPartners featured_item flat_discount gift_vouchers header_images itemDetails itemList items
  items_articles items_banners items_category items_events items_merchants items_popular items_posts items_product
  items_section list list1 list2 localities locality_list methods milestone new_launch nearest_outlet newly_item
  nutrition od offers options orderDetails order_milestones orders pack_list payment_options popular posts predictions
  promoCodes promo_list promos referral_steps reservations rules_benefit safety_images safety_measure salon_deal
  search_keyword_list sectionList similar_items similar_sections slotAvailable slots slotsDetails spa_deal stores
  stories subItems subSection suggestions taxBreakUp tempCond template_arr templates txn_details upcoming_reqards
  user_po variants walletDetails wallet_details wizardSteps
  `
    .trim()
    .split(/\s+/),
)

/**
 * For these fields an empty list means a failure, so it becomes undefined: a feed or menu that failed, a bill without
 * items.
 */
const absentOrList = new Set(['feed', 'menu', 'orderItemDetails'])

/** Lists by parent field: `template` is a list inside `templates`, but a text in an item. */
const listsInside = new Map([
  ['templates', 'template'],
  ['nudges', 'data'],
  ['feed', 'quotes'],
  ['nutrition', 'values'],
])

/** Lists of a single endpoint's reply */
export const replyLists: [path: string, field: string][] = [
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

/**
 * Fields that hold a text in every record. The server may send digits, such as the code "100", as a number; 0 and
 * false mean none.
 */
const textFields = new Set(
  `
  _id acceptedTime account_id action_link activatedAt address addressLine1 addressLine2 anniversary api_token
  AppVersion background_color banner banner_image bg_image_reward bgcolor bgImage blockquote businessFeedVer
  businessName cancelledTime canonical carNumber cashbackMsg category_url city CityName cityName closing_time code
  collectionImage collectionName color comments content createdAt cta_name cta_text cuisines custom_tags customer_name
  date date_dis deliveredTime desc description dispatchedTime display_msg dob domain email end_date endDisplayName
  error expired expires_at externalBrand externalURL fb_link field fieldType fileName fileURL first_name firstName
  font_color fontcolor formatted_Address gender gift_from gift_message gift_to gradientEndColor gradientStartColor
  header_featured_data header_img headerName help_text how_to_avail how_to_earn how_to_earn_reward how_to_use
  how_to_use_img how_to_use_reward icon icons image image_url imagePath img info inserted_at insta_link invoicedAt
  itemName itemSlug itemslug key label last_name lastName lastname locality LocalityName localityName logo map_image
  menu_linked_image merchant_url merchantAddress merchantLocality merchantName message msg name nextTitle nudge_banner
  nudge_landing organiser parentName payment_instrument payment_method payment_notice payment_type paymentMode
  performer pg phone popular_title preparedTime profile profile_picture promo promo_code promoCode promoDisplayMsg
  purchased_at quickTitle quotes rating_comments razorpay_acc razorpay_customer_id referralCode refundId refundStatus
  remarks rewardProgramName riderName scheduledAt secColor secondary_image secondaryImages sectionName sectionsSlug
  server_name severity share_link sharing_url slotDate slotName slug source src start_date startDisplayName startTime
  state steps store_address store_city store_locality success tableName tagline tc termsCondition text textBody
  textFooter textHeader tg title tnc token txn_name unit url val valid_cond validateMsg validation_msg validDays
  validTill variant_icon vegNonVeg vegNonvegBoth vegnonvegboth vemo_reward_id video wallet_rule walletName
  `
    .trim()
    .split(/\s+/),
)

/** Entries without this id are dropped: they would be visible, but do nothing when pressed. */
const requiredIds = new Map([
  ['rows menu', 'sectionId'],
  ['menu items', 'id'],
  ['items variants', 'id'],
  ['pack_list items', 'id'],
])

/** The server's database writes this for a missing date. */
const NO_DATE = '0000-00-00'

/** The payment provider's options are passed on unchanged. */
const OPAQUE_FIELD = 'json'

type Fields = Record<string, unknown>
const isRecord = (value: unknown): value is Fields => typeof value === 'object' && value !== null

/**
 * Makes each list of a reply an array without null entries. The server sends null, "", "0" or {} for an empty list and
 * {"1": …} for one with gaps. Null and the texts "null" and "undefined" become undefined, so that defaults apply.
 * Names, codes and dates become texts.
 */
export function normaliseReply(url: string, reply: unknown): unknown {
  if (!isRecord(reply)) return reply
  for (const [path, field] of replyLists)
    if (field in reply && url.includes(`/${path}`)) reply[field] = asList(reply[field])
  normaliseFields(reply, '')
  return Array.isArray(reply) ? asList(reply) : reply
}

function normaliseFields(record: Fields | unknown[], name: string) {
  if (Array.isArray(record)) {
    // Entries of a list belong to the list's own field name.
    for (const entry of record) if (isRecord(entry)) normaliseFields(entry, name)
    return
  }
  for (const [field, value] of Object.entries(record)) {
    if (field === OPAQUE_FIELD) continue
    const normalised = normaliseField(name, field, value)
    if (normalised === undefined) delete record[field]
    else if (normalised !== value) record[field] = normalised
    if (isRecord(normalised)) normaliseFields(normalised, field)
  }
}

function normaliseField(place: string, field: string, value: unknown): unknown {
  if (Array.isArray(value) || listFields.has(field) || listsInside.get(place) === field)
    return dropWithoutId(place, field, asList(value))
  if (absentOrList.has(field)) {
    const list = dropWithoutId(place, field, asList(value))
    return list.length ? list : undefined
  }
  if ((typeof value === 'number' || typeof value === 'boolean') && textFields.has(field))
    return value ? String(value) : undefined
  return typeof value === 'string' && (value.startsWith(NO_DATE) || isMissingText(value))
    ? undefined
    : (value ?? undefined)
}

function dropWithoutId(place: string, field: string, list: unknown[]): unknown[] {
  const id = requiredIds.get(`${place} ${field}`)
  return id ? list.filter(entry => isRecord(entry) && isValidVal(entry[id])) : list
}

function asList(value: unknown): unknown[] {
  if (Array.isArray(value)) return value.includes(null) ? value.filter(entry => entry !== null) : value
  if (!isRecord(value)) return []
  return Object.entries(value).flatMap(([key, entry]) => (/^\d+$/.test(key) && entry !== null ? [entry] : []))
}
