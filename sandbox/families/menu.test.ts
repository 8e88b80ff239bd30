/*
 * Checks the menu and home feeds of the sandbox through its HTTP-like interface, using the types
 * that the app reads. The tests compare feeds with each other, look up a section and an outlet
 * under two names each, and try replies that depend on who is asking.
 */
import type { FeedPersonalData, HomeFeedResponse } from '../../App/records/feed'
import type { ItemRef, MenuFeedResponse, SectionVariantsFeedResponse } from '../../App/records/menu'
import { sha256Hex } from '../../App/services/api/hashing'
import { outlets } from '../data/outlets'
import { openSandbox } from '../testSandbox'

const sandbox = openSandbox()
/**
 * Flattens the sections into one list of dishes. An empty version adds no folder, giving
 * feed/feed_423.json, while "v2" gives feed/v2/feed_423.json.
 */
const menuOf = async (id: unknown, version = '') => {
  const feed: MenuFeedResponse = await sandbox.get(`feed/${version && `${version}/`}feed_${id}.json?v=1`)
  return (feed.rows?.menu ?? []).flatMap(({ items = [] }) => items)
}

test('every home feed names dishes of its own menu only, none of them in several sizes', async () => {
  for (const { id } of outlets) {
    const dishes = await menuOf(id)
    const { feed = [] }: HomeFeedResponse = await sandbox.get(`home_feed/feed_5_${id}.json?v=1`)
    const named = feed.flatMap(({ items_popular = [], newly_item = [], itemList = [] }): ItemRef[] => [
      ...items_popular,
      ...newly_item,
      ...itemList,
    ])
    // Keeps the loop below from passing merely because a feed names no dishes.
    expect(named.length).toBeGreaterThan(5)
    for (const ref of named) expect(dishes.find(dish => dish.id === ref.id)?.variantsAvailable).not.toBe(1)
  }
})

test('a vegetarian outlet sells no meat, in either form of the feed', async () => {
  const dishes = [...(await menuOf('423')), ...(await menuOf('423', 'v2'))]
  expect(dishes.filter(({ vegNonvegBoth }) => vegNonvegBoth === 'non-veg')).toEqual([])
})

test.each(['14', 'gourmet-veg-pizzas'])('a section is found as %s', async name => {
  const reply: SectionVariantsFeedResponse = await sandbox.get(
    `client/getSectionVariantsFeed?businessId=421&sectionId=${name}&app_version=2.0`,
  )
  // Comparing the whole list also rules out further sections in the reply.
  expect(reply.rows?.menu?.map(({ sectionName }) => sectionName)).toEqual(['Gourmet Veg Pizzas'])
})

test('personal data: the outlet by its slug too, and the lock only for the locked customer', async () => {
  const visitor: FeedPersonalData = await sandbox.get('client/getFeedPersonalData/5/river-bend?version_code=2')
  expect([visitor.bDetails?.id, visitor.force_logout]).toEqual(['422', 0])
  const locked: FeedPersonalData = await sandbox.get('client/getFeedPersonalData/5/421/50004/9000000001', {
    token: 'sandbox-token-0004',
  })
  expect(locked.force_logout).toBe(1)
})

test('suggestions are for the app alone', async () => {
  const path = 'client/getMenuUpsellingItems?businessId=421&parentId=5&itemId=1601&timestamp=now'
  // The signed text runs outlet, item, parent, which differs from the order in the query, and
  // leaves the timestamp out.
  const signature = sha256Hex('421-1601-5sandbox-menu')
  expect(await sandbox.get(path)).toMatchObject({ status: 0 })
  expect(await sandbox.get(path, { Token: signature })).toMatchObject({ status: 1 })
})
