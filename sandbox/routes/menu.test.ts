/*
 * Requests feeds, sections, personal data and suggestions from a sandbox and checks that they fit
 * together. The largest test walks from each home feed to the menu, sections and images it refers
 * to, so a reference that leads nowhere fails here. The others pin down single rules, such as
 * lookup by id or slug, the signature on suggestions and what a visitor gets compared with a
 * customer.
 */
import type { BannerEntry, FeedPersonalData, HomeFeedResponse } from '../../App/records/feed'
import type { MenuFeedResponse, PopularItemRef, SectionVariantsFeedResponse } from '../../App/records/menu'
import { sha256Hex } from '../../App/services/api/hashing'
import { INCOMPLETE_OUTLET_ID } from '../data/incompleteOutlet'
import { outlets } from '../data/outlets'
import { openSandbox } from '../testSandbox'

/**
 * Joins the fields of item references, banners and tiles, so that one flat list can hold them all.
 * Nothing tells them apart at run time except which fields are filled.
 */
type Entry = PopularItemRef & BannerEntry & { slug?: string }

const sandbox = openSandbox()
/**
 * The version becomes a folder: 'v2' requests feed/v2/feed_423.json, while the empty default
 * requests feed/feed_423.json.
 */
const menuOf = async (id: unknown, version = '') => {
  const feed: MenuFeedResponse = await sandbox.get(`feed/${version && `${version}/`}feed_${id}.json?v=1`)
  return (feed.rows?.menu ?? []).flatMap(({ items = [] }) => items)
}

/** Every kind of feed row that the app renders or accepts */
const kinds =
  '1 2 3 4 5 6 8 9 10 11 12 13 16 17 18 22 24 26 28 33 34 35 36 43 44 46 47 48 49 50 51 53 54 55 56 57 59 64 65 67 68 69'

test('home feeds use every kind of row, and their items, sections and images exist', async () => {
  const used = new Set<unknown>()
  const images = new Set<string>()
  for (const { id } of outlets.filter(outlet => outlet.id !== INCOMPLETE_OUTLET_ID)) {
    const { feed = [] }: HomeFeedResponse = await sandbox.get(`home_feed/feed_5_${id}.json?v=1`)
    const { rows }: MenuFeedResponse = await sandbox.get(`feed/feed_${id}.json?v=1`)
    const dishes = rows?.menu?.flatMap(({ items = [] }) => items) ?? []
    // Rows keep their entries under different keys, so this gathers every array found in a row,
    // whatever its key.
    const entries: Entry[] = feed.flatMap(row => Object.values(row).filter(Array.isArray).flat())

    const named = entries.filter(({ itemName }) => itemName)
    // Without a minimum, the loop below would also pass for a feed that names no items.
    expect(named.length).toBeGreaterThan(15)
    // An id that isn't on the menu gives undefined and fails too, so this checks both that the
    // item exists and that it has no sizes.
    for (const ref of named) expect(dishes.find(dish => dish.id === ref.id)?.variantsAvailable).toBe(0)

    // The tiles come as JSON inside a string. Rows without it are read as '{}' and add nothing.
    const tiles: Entry[] = feed.flatMap(row => JSON.parse(row.header_featured_data ?? '{}').list ?? [])
    // For these action types, action_value is taken to be a section and is requested below.
    const opened = [...feed, ...entries].filter(({ action_type }) =>
      ['3', '8', '51', '69'].includes(String(action_type)),
    )
    for (const target of [...tiles.map(({ slug }) => slug), ...opened.map(({ action_value }) => action_value)]) {
      if (!target) continue
      const path = `client/getSectionVariantsFeed?businessId=${id}&sectionId=${target}&app_version=2.0`
      const reply: SectionVariantsFeedResponse = await sandbox.get(path)
      // The outlet and target are compared along with the count so that a failure shows which link
      // is broken.
      expect([id, target, reply.rows?.menu?.length]).toEqual([id, target, 1])
    }
    for (const row of feed) used.add(row.action_type)
    // Tiles hold a bare file name, whereas other images appear in the feed as full addresses, from
    // which the next loop cuts the path.
    for (const { image } of tiles) images.add(`uploads/5/${image}`)
    for (const [, path] of JSON.stringify(feed).matchAll(/localhost:\d+\/((?:uploads|images)\/[^"]+)/g))
      images.add(path!)
  }
  // Kinds are collected over all the outlets tested, so no single feed needs every one. Comparing
  // the leftovers with an empty list makes a failure name the missing kinds.
  expect(kinds.split(' ').filter(kind => !used.has(kind))).toEqual([])
  expect(images.size).toBeGreaterThan(20)
  for (const path of images) expect([path, (await sandbox.request(path)).status]).toEqual([path, 200])
})

test('a vegetarian outlet sells no meat, in both versions of the feed', async () => {
  const dishes = [...(await menuOf('423')), ...(await menuOf('423', 'v2'))]
  expect(dishes.filter(({ vegNonvegBoth }) => vegNonvegBoth === 'non-veg')).toEqual([])
})

test.each(['14', 'gourmet-veg-pizzas'])('a section is found by %s', async name => {
  const reply: SectionVariantsFeedResponse = await sandbox.get(
    `client/getSectionVariantsFeed?businessId=421&sectionId=${name}&app_version=2.0`,
  )
  expect(reply.rows?.menu?.map(({ sectionName }) => sectionName)).toEqual(['Gourmet Veg Pizzas'])
})

test('a section comes with the popular items of the whole menu, for the menu search', async () => {
  const { rows }: MenuFeedResponse = await sandbox.get('feed/feed_432.json?v=1')
  const section: SectionVariantsFeedResponse = await sandbox.get(
    'client/getSectionVariantsFeed?businessId=432&sectionId=desserts&app_version=2.0',
  )
  expect(section.rows?.popular).toEqual(rows?.popular)
})

// The expected 5 is the most that the favourites list may hold.
test.each([
  ['50001', 'sandbox-token-0001', 5],
  ['50003', 'sandbox-token-0003', 0],
])('customer %s has favourites only after ordering', async (customer, token, count) => {
  const personal: FeedPersonalData = await sandbox.get(`client/getFeedPersonalData/5/421/${customer}`, { token })
  expect(personal.fav_items).toHaveLength(count)
})

test('personal data finds the outlet by its slug too, and locks only the locked customer', async () => {
  // Without a token or customer id this is a visitor, for whom the lock must stay 0.
  const visitor: FeedPersonalData = await sandbox.get('client/getFeedPersonalData/5/river-bend?version_code=2')
  expect([visitor.bDetails?.id, visitor.force_logout]).toEqual(['422', 0])
  const locked: FeedPersonalData = await sandbox.get('client/getFeedPersonalData/5/421/50004/9000000001', {
    token: 'sandbox-token-0004',
  })
  expect(locked.force_logout).toBe(1)
})

test('suggestions are refused without a signature', async () => {
  const path = 'client/getMenuUpsellingItems?businessId=421&parentId=5&itemId=1601&timestamp=now'
  // The signed text has the item before the parent, unlike the query, and leaves the timestamp
  // out.
  const signature = sha256Hex('421-1601-5sandbox-menu')
  expect(await sandbox.get(path)).toMatchObject({ status: 0 })
  expect(await sandbox.get(path, { Token: signature })).toMatchObject({ status: 1 })
})
