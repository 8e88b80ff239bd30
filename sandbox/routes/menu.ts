/*
 * Answers the app's requests for menus, home feeds and what surrounds them. Most handlers find the
 * outlet first, take its menu from menuFeed, and then search or reshape the sections and items, so
 * lists, search and item pages all rest on the same menu. Customer details are added when the
 * request belongs to a known customer. Handlers reply with done or refuse, apart from the feed
 * routes, which return a found feed as it is.
 */
import type { NudgeEntry } from '../../App/records/feed'
import { type FilterGroup, isTwoForOne, type MenuItem, type MenuSection } from '../../App/records/menu'
import type { StoreData } from '../../App/records/outlet'
import { isOn, sameId } from '../../App/records/readers'
import type { Customer } from '../data/customers'
import { collections, homeFeed, sectionBanner } from '../data/homeFeed'
import { menuFeed, referenceTo } from '../data/menuFeed'
import { customerOf, findItem, findOutlet, outletRecord, sectionSlugOf, state } from '../data/state'
import { stories } from '../data/stories'
import { isSoldOut } from '../ordering/lines'
import { placedOrders, promosFor } from '../ordering/orders'
import { isOnHomeFeed, runningOrderRecord } from '../ordering/orderSteps'
import { rewardPromos } from '../ordering/rewards'
import { imageUrl } from '../shared/imageUrl'
import { done, ORIGIN_PLACEHOLDER, refuse } from '../shared/replies'
import type { SandboxRequest } from '../shared/request'
import { get, post, type Route } from '../shared/router'
import { isSignedFilterList, isSignedSuggestions } from '../shared/signatures'
import { reservationsOf } from './dineIn'
import { walletSummary } from './wallet'

/**
 * An unknown outlet counts as one with an empty menu, so callers can search the result without
 * checking the outlet first.
 */
const menuOf = (outlet?: StoreData): MenuSection[] => (outlet ? (menuFeed(outlet).rows?.menu ?? []) : [])
const itemsOf = (outlet?: StoreData): MenuItem[] => menuOf(outlet).flatMap(({ items = [] }) => items)

/**
 * Both versions of the menu feed use this handler, so they give the same content.
 */
const feedFile = ({ params }: SandboxRequest) => {
  const outlet = findOutlet(params.outlet)
  return outlet ? menuFeed(outlet) : refuse('There is no such outlet.')
}

/** Finds a section by its id, or by the slug that links and banners use. */
const findSection = (outlet?: StoreData, name = '') =>
  menuOf(outlet).find(section => sameId(section.sectionId, name) || sectionSlugOf(section) === name)

/** Suggested with an item, unless they are from its own section */
const suggestedIds = ['1802', '2103', '2201', '1902', '2101', '1806']

/** Customers who haven't ordered for two months */
const inactiveCustomers = ['9845012345']

/** Returns the items that a customer has ordered most often. Items with sizes can't be named in this list. */
function favouritesOf(customer: Customer) {
  // Counts by slug, because the slug is what the reply names an item by.
  const counts = new Map<string, number>()
  for (const { line } of placedOrders(customer).flatMap(({ units }) => units)) {
    const item = findItem(String(line.itemId))
    // Leaves out items that can't be found any more, have no slug or come in sizes. They take up
    // none of the five places, since this happens before the cut.
    if (item?.itemSlug && item.variantsAvailable !== 1) counts.set(item.itemSlug, (counts.get(item.itemSlug) ?? 0) + 1)
  }
  // The sort is stable and a Map keeps insertion order, so items with equal counts stay in the
  // order in which they were first met. Counts of 2, 4 and 4 for a, b and c give b, c, a.
  return [...counts]
    .sort(([, a], [, b]) => b - a)
    .slice(0, 5)
    .map(([itemSlug]) => ({ itemSlug }))
}

/** Shown once over the home screen */
const packsNudge: NudgeEntry = {
  nudge_banner: imageUrl('nudge-packs'),
  nudge_landing: 'mypack',
  sleep_time: 1440,
  height: 440,
  width: 412,
  color: '#7a1f0b',
}

/**
 * Each entry pairs the name of an item field with the value to look for. These names and values
 * must match those in the menu's items, or the filter would find nothing.
 */
const filters: FilterGroup[] = [
  {
    // The app can filter by only one tag of a field at a time, so there is only one here.
    name: 'Top Picks',
    list: [
      { field: 'custom_tags', fieldType: 'array', value: 'Spicy', name: 'Spicy' },
      { field: 'recommended', fieldType: 'string', value: 1, name: 'Bestseller' },
      { field: 'newItem', fieldType: 'string', value: 1, name: 'New' },
    ],
  },
  {
    name: 'Diet',
    list: [
      { field: 'vegNonvegBoth', fieldType: 'string', value: 'veg', name: 'Veg' },
      { field: 'vegNonvegBoth', fieldType: 'string', value: 'non-veg', name: 'Non-Veg' },
    ],
  },
]

/** Menu and home feeds, sections, items, filters, suggestions and stories. */
export const menuRoutes: Route[] = [
  get('feed/feed_:outlet.json', feedFile),
  get('feed/v2/feed_:outlet.json', feedFile),
  get('home_feed/feed_:parent_:outlet.json', ({ params }) => {
    const outlet = findOutlet(params.outlet)
    return outlet ? homeFeed(outlet) : refuse('There is no such outlet.')
  }),
  get('client/getFeedPersonalData/:parent/:outlet/:contactMappingId/:phone', request => {
    // The outlet is required but the customer isn't: a visitor gets the same reply with empty
    // orders, favourites, rewards and wallet details.
    const outlet = findOutlet(request.params.outlet)
    if (!outlet) return refuse('There is no such outlet.')
    const customer = customerOf(request)
    // Spreading false or undefined adds no key, so the two banner fields are missing, not '0',
    // when they don't apply. The nudge needs both an outlet with package_locker on and an inactive
    // customer; otherwise its list is empty.
    return done({
      force_logout: customer?.locked ? 1 : 0,
      bDetails: outletRecord(outlet),
      wallet_details: customer ? [walletSummary(customer)] : [],
      active_orders: customer ? placedOrders(customer).filter(isOnHomeFeed).map(runningOrderRecord) : [],
      reservations: reservationsOf(request, 'upcoming'),
      fav_items: customer ? favouritesOf(customer) : [],
      promo_list: promosFor(customer),
      rewards: customer ? rewardPromos(String(customer.contactMappingId)) : [],
      ...(customer && isOn(customer.newUser) && { new_user_banner: '1' }),
      ...(customer && inactiveCustomers.includes(customer.phone) && { lost_banner: '1' }),
      nudges: {
        data: customer && isOn(outlet.package_locker) && inactiveCustomers.includes(customer.phone) ? [packsNudge] : [],
      },
    })
  }),
  get('client/getFilterList', request =>
    isSignedFilterList(
      request,
      state.outlets.map(({ id }) => String(id)),
    )
      ? done({ list: filters })
      : refuse('The request is not signed.'),
  ),
  get('client/getMenuUpsellingItems', request => {
    // Checked before any lookup, so an unsigned request learns nothing about items or outlets.
    if (!isSignedSuggestions(request)) return refuse('The request is not signed.')
    const { businessId, itemId } = request.fields
    const added = findItem(itemId)
    const offered = itemsOf(findOutlet(businessId))
    // Going through the ids first keeps the suggestions in the order of suggestedIds rather than
    // of the menu. Ids that this outlet doesn't offer simply drop out. Items with sizes are
    // removed because a suggestion refers to one item that can be added directly.
    const fitting = suggestedIds
      .flatMap(id => offered.filter(item => sameId(item.id, id)))
      .filter(item => !sameId(item.sectionId, added?.sectionId) && item.variantsAvailable !== 1)
    // An empty result is a refusal here, not a successful reply with an empty list.
    return fitting.length ? done({ list: fitting.map(referenceTo) }) : refuse('Nothing goes with it.')
  }),
  get('client/checkItemStatus', ({ fields }) => {
    // An unknown item gets 0, the same as one that is sold out. The lookup uses the item's id
    // alone, without an outlet.
    const item = findItem(fields.itemId)
    return done({ item_status: item && !isSoldOut(item) ? 1 : 0 })
  }),
  get('petPooja/getItemDetails', ({ fields }) => {
    const outlet = findOutlet(fields.businessId)
    const offered = itemsOf(outlet)
    // Accepts an id or a slug, and is applied to dishes and to their sizes alike.
    const isRequested = ({ id, itemSlug }: MenuItem) => sameId(id, fields.itemId) || itemSlug === fields.itemId
    // Gives the dish even if the request names one of its sizes; the next steps need the dish for
    // its section and nutrition.
    const found = offered.find(({ variants = [], ...item }) => isRequested(item) || variants.some(isRequested))
    if (!found) return refuse('This dish is no longer on the menu.')
    // For a size, the reply holds the size itself with the dish's nutrition put over it. If a dish
    // with id 10 has sizes 11 and 12, asking for 12 makes found the dish 10 and item the size 12.
    const item = isRequested(found) ? found : { ...found.variants?.find(isRequested), nutrition: found.nutrition }
    // The comparison with found is by object identity, which works because found was taken from
    // this same array. Building the list anew could let the dish appear among its own similar
    // items.
    const similarItems = offered
      .filter(other => sameId(other.sectionId, found.sectionId) && other !== found)
      .slice(0, 6)
    // The first size stands in for a dish that has sizes. The other sections are the first four in
    // menu order, and the sharing link leads to the requested size, not to its dish.
    return done({
      rows: { menu: [item] },
      // An item with sizes can only be ordered as one of them.
      similar_items: similarItems.map(({ variants: [size] = [], ...other }) => referenceTo(size ?? other)),
      similar_sections: menuOf(outlet)
        .filter(({ sectionId }) => !sameId(sectionId, found.sectionId))
        .slice(0, 4)
        .map(({ sectionId, sectionName, image, viewType }) => ({
          id: sectionId,
          sectionId,
          sectionName,
          image,
          viewType,
        })),
      sharing_url: `${ORIGIN_PLACEHOLDER}/order/${outlet?.slug}/${item.sectionId}/${item.id}`,
    })
  }),
  get('client/getAllMenuSections', ({ fields }) =>
    done({
      sectionList: menuOf(findOutlet(fields.businessId)).map(section => ({
        id: section.sectionId,
        sectionId: section.sectionId,
        sectionName: section.sectionName,
        image: section.image,
        viewType: isTwoForOne(section) ? 3 : 0,
        subSection: [],
      })),
    }),
  ),
  get('client/getSectionVariantsFeed', ({ fields }) => {
    const outlet = findOutlet(fields.businessId)
    const section = findSection(outlet, fields.sectionId)
    // An unknown outlet or section is answered with success and an empty menu, unlike the refusals
    // of the feed routes.
    if (!outlet || !section) return done({ rows: { menu: [] } })
    // Gives every item a variants list, empty if it has no sizes, so the reply has one shape for
    // both kinds.
    const items = section.items?.map(item => ({ ...item, variants: item.variants ?? [] }))
    // The app keeps this list for its menu search, so it holds the whole menu's popular items.
    const { popular, popular_title } = menuFeed(outlet).rows!
    const menu = [{ ...section, banner: sectionBanner(section.sectionId), items }]
    return done({ rows: { menu, popular, popular_title } })
  }),
  get('client/searchItemViaString', ({ fields }) => {
    // A missing search text becomes '', which every name contains, so the reply then holds all
    // items that have a name.
    const searchText = (fields.searchString ?? '').toLowerCase()
    const found = itemsOf(findOutlet(fields.businessId)).filter(item =>
      item.itemName?.toLowerCase().includes(searchText),
    )
    return found.length ? done({ items: [{ items: found }] }) : refuse('Nothing found.')
  }),
  post('client/getMenuCollectionItems', ({ fields }) => {
    // An unknown collection gives an empty list, not a refusal. The items come in menu order,
    // whatever the order of ids in the collection, and ids are turned into strings because
    // includes compares strictly.
    const collection = collections.find(({ id }) => sameId(id, fields.collectionId))
    const offered = itemsOf(findOutlet(fields.businessId))
    return done({ collectionItems: offered.filter(({ id }) => collection?.items.includes(String(id))) })
  }),
  get('client/getStories', () => done({ stories: stories.map(({ id, title, image }) => ({ id, title, image })) })),
  get('client/getStoriesPages', ({ fields }) => {
    const story = stories.find(({ id }) => sameId(id, fields.story_id))
    return story ? done({ stories: story.pages }) : refuse('This story has ended.')
  }),
  get('client/getApplicationIcons', () =>
    done({ iconType: 'NewYear', startDate: '2026-12-28', endDate: '2027-01-05' }),
  ),
]
