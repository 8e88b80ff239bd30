/*
 * Defines additional feed rows for particular outlets, in a table from outlet id to a function
 * that builds them. The functions receive the outlet with lookups for its dishes and sections, so
 * a row can show only what that outlet offers. Promo descriptions and neighbouring outlets are
 * read from the shared state when a function runs, not when the module loads, so later changes to
 * the state appear in the next feed. An id without an entry yields undefined, so whoever looks one
 * up has to allow for outlets without additional rows.
 */
import type { FeedRow } from '../../App/records/feed'
import type { MenuSectionEntry, PopularItemRef } from '../../App/records/menu'
import type { StoreData } from '../../App/records/outlet'
import { sameId } from '../../App/records/readers'
import { imageUrl } from '../shared/imageUrl'
import { ORIGIN_PLACEHOLDER } from '../shared/replies'
import { outletRecord, state } from './state'

/** What the feed of an outlet can refer to. */
export type Offered = {
  /**
   * The outlet whose feed is being built. Some rows take their target from it, such as the phone
   * number for 421 and the share link for 433. The row of new outlets for 442 uses its city to
   * find neighbours and its id to leave the outlet itself out, so that it doesn't advertise itself
   * in its own feed.
   */
  outlet: StoreData
  /** Returns items by their ids, without those that the outlet lacks. Items with sizes can't be listed. */
  dishes: (...ids: string[]) => PopularItemRef[]
  /** Returns sections by their slugs, or all sections. */
  tiles: (...slugs: string[]) => MenuSectionEntry[]
}

/**
 * Spread into banner rows next to their image, so that they all state the same width and height
 * and a new size needs only one change. Spreading copies the two numbers, and no row shares this
 * object. Not every row with a `banner` has them: the photo order row of 421, for example, goes
 * without. The entries inside `items_banners` don't carry them either.
 */
export const bannerSize = { banner_width: 360, banner_height: 170 }

/** Fields of a banner that opens a promo code with its description. */
const promoFields = (code: string) => ({
  promo: code,
  description: state.promos.find(promo => promo.code === code)?.description,
})

/** Fields of an entry in a row of banners that opens a promo code. */
function bannerPromoFields(code: string) {
  // Entries in a row of banners carry the text as `desc`, while a banner that is a row of its own
  // carries it as `description`, so the value is renamed here. For 'FEAST20' the result is action
  // type '1', the promo 'FEAST20' and the description of that promo as `desc`. The code must match
  // one in `state.promos` exactly. If none matches, the entry still names the code, but its `desc`
  // is undefined. Callers spread the result last, so its `action_type` would replace one written
  // before it.
  const { promo, description } = promoFields(code)
  return { action_type: '1', promo, desc: description }
}

/** Additional feed rows by the outlet's id. */
export const outletRows: Record<string, (offered: Offered) => FeedRow[]> = {
  // Banyan Park, open day and night
  421: ({ outlet }) => [
    { action_type: '53', title: 'Always warm', banner: `${ORIGIN_PLACEHOLDER}/uploads/5/strip-oven.json` },
    { action_type: '12', title: 'In a hurry?', banner: imageUrl('banner-photo-order') },
    {
      action_type: '18',
      title: 'Rather talk to us?',
      banner: imageUrl('banner-call'),
      ...bannerSize,
      action_value: outlet.contactNumber,
    },
  ],
  // River Bend, for long evenings at a table
  422: () => [
    {
      action_type: '51',
      title: 'An evening by the river',
      items_banners: [
        {
          id: '1',
          image: imageUrl('story-oven'),
          title: 'Classic Veg Pizzas',
          action_type: '51',
          action_value: 'classic-veg-pizzas',
        },
        {
          id: '2',
          image: imageUrl('story-cheese'),
          title: 'Breads, Sides and Dips',
          action_type: '51',
          action_value: 'sides',
        },
        {
          id: '3',
          image: imageUrl('story-garden'),
          title: 'Gourmet Veg Pizzas',
          action_type: '51',
          action_value: 'gourmet-veg-pizzas',
        },
      ],
    },
    {
      action_type: '13',
      title: 'In good hands',
      safety_measure: [
        {
          id: '1',
          image: imageUrl('garden-salad'),
          title: 'Washed twice',
          description: 'Every vegetable, before it meets the knife.',
        },
        {
          id: '2',
          image: imageUrl('margherita'),
          title: 'Baked at 400 degrees',
          description: 'Nothing that could harm you comes through our oven.',
        },
        {
          id: '3',
          image: imageUrl('cheese-garlic-bread'),
          title: 'Closed by us, opened by you',
          description: 'Each box is sealed beside the oven.',
        },
      ],
      safety_images: [{ imagePath: imageUrl('story-garden') }, { imagePath: imageUrl('story-oven') }],
    },
  ],
  // Brivola Green, without any meat
  423: ({ dishes, tiles }) => [
    {
      action_type: '54',
      bgImage: imageUrl('title-garden'),
      bgcolor: '#e5f6ee',
      secColor: '#ffffff',
      items_section: tiles('gourmet-veg-pizzas', 'pasta-and-salad', 'sides', 'drinks'),
    },
    {
      action_type: '24',
      title: 'Green and quick',
      bgImage: imageUrl('banner-no-meat'),
      gradientStartColor: '#04391b',
      gradientEndColor: '#0a7a40',
      itemList: dishes('2004', '1603', '1604', '2001', '2103'),
    },
    {
      action_type: '22',
      title: 'Coins for greens',
      banner: imageUrl('banner-coins'),
      ...bannerSize,
      ...promoFields('COINBACK'),
    },
  ],
  // Indigo Cross, until half past two in the morning
  431: ({ dishes, tiles }) => [
    {
      action_type: '47',
      bgImage: imageUrl('banner-after-dark'),
      items_section: tiles('pizza-for-one', 'chicken-bites', 'sides', 'desserts', 'drinks'),
    },
    {
      action_type: '50',
      title: 'Watch it bake',
      description: 'Ninety seconds, start to finish',
      banner: 'https://videos.example/embed/brivolaOven',
      cta_name: 'Order one',
    },
    {
      action_type: '17',
      title: 'Gone by midnight',
      featured_item: dishes('1902', '1605', '1805', '2201').map((dish, index) => ({
        ...dish,
        total_sold: 412 - 67 * index,
      })),
    },
  ],
  // Jacaranda Layout, where the menu opens by category
  432: ({ dishes }) => [
    {
      action_type: '69',
      title: 'Pizza for One',
      action_value: 'pizza-for-one',
      banner: imageUrl('story-oven'),
      itemList: dishes('1601', '1602', '1603', '1604', '1605', '1606'),
    },
    {
      action_type: '1',
      title: 'For pizza nights',
      banner: imageUrl('banner-pizza-100'),
      ...bannerSize,
      ...promoFields('PIZZA100'),
    },
    { action_type: '43' },
  ],
  // Circuit Park, a counter among offices
  433: ({ outlet, dishes }) => [
    { action_type: '36', title: 'Ready in 15 minutes', featured_item: dishes('1601', '1605', '2105') },
    {
      action_type: '44',
      title: 'Where to find us',
      banner: imageUrl('banner-find-us'),
      ...bannerSize,
      action_value: outlet.share_link,
    },
  ],
  // Lake Terrace, by the boat club
  441: () => [
    {
      action_type: '3',
      title: 'Made for the terrace',
      viewType: 2,
      rowElements: '2',
      items_banners: [
        { id: '1', image: imageUrl('offer-pizza-100'), title: 'For pizza nights', ...bannerPromoFields('PIZZA100') },
        { id: '2', image: imageUrl('offer-feast'), title: 'Feeding a crowd?', ...bannerPromoFields('FEAST20') },
      ],
    },
    {
      action_type: '64',
      title: 'Rewards of the month',
      banner: imageUrl('banner-coins'),
      ...bannerSize,
      action_value: `${ORIGIN_PLACEHOLDER}/sandbox/rewards`,
    },
    { action_type: '9' },
  ],
  // Cyber Ridge
  442: ({ outlet }) => [
    {
      action_type: '2',
      title: 'Feeding a crowd?',
      banner: imageUrl('banner-feast'),
      ...bannerSize,
      ...promoFields('FEAST20'),
    },
    {
      action_type: '10',
      title: 'New in Hyderabad',
      new_launch: state.outlets
        .filter(({ city, id }) => city === outlet.city && !sameId(id, outlet.id))
        .map(other => outletRecord(other)),
    },
    { action_type: '11' },
  ],
}
