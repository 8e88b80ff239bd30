/*
 * Puts together the home feed of one outlet from its own menu, its settings and fixed rows.
 * `homeFeed` first reads the outlet's menu, then wraps it in helpers that pick dishes and section
 * tiles, and hands these to the outlet's entry in `outletRows` as well. Dishes are looked up in
 * that menu, so a row can't show one that the outlet doesn't offer. Ids are given at the end, once
 * the order of the rows is settled.
 */
import type { BannerEntry, FeedRow, HomeFeedResponse } from '../../App/records/feed'
import type { CollectionRecord } from '../../App/records/menu'
import type { StoreData } from '../../App/records/outlet'
import { isOn, sameId } from '../../App/records/readers'
import { imageUrl } from '../shared/imageUrl'
import { ORIGIN_PLACEHOLDER } from '../shared/replies'
import { articleHeads } from './articles'
import { menuFeed, offersFor, referenceTo } from './menuFeed'
import { type Offered, outletRows, bannerSize } from './outletRows'
import { sections } from './sections'
import { state } from './state'

/** Items of several sections that go together. */
export const collections: (CollectionRecord & { items: string[] })[] = [
  {
    id: '1',
    collectionName: 'Under ₹150',
    collectionImage: imageUrl('fries'),
    items: ['1601', '1602', '1801', '1803', '1903', '2203'],
  },
  {
    id: '2',
    collectionName: 'For a full table',
    collectionImage: imageUrl('meal-family'),
    items: ['1303', '1402', '1501', '1802', '1902'],
  },
  {
    id: '3',
    collectionName: 'Extra cheesy',
    collectionImage: imageUrl('double-cheese'),
    items: ['1302', '1802', '1805', '2002'],
  },
  {
    id: '4',
    collectionName: 'Sweet endings',
    collectionImage: imageUrl('lava-cake'),
    items: ['2201', '2202', '2204', '2206'],
  },
]

/**
 * Shared by the header and the row "Two for One", so that both have the same colours.
 */
const brandGradient = { gradientStartColor: '#006630', gradientEndColor: '#138f4c' }

const quotes = ['You can’t make everyone happy. You are not pizza.', 'Life happens. Pizza helps.']

/**
 * Returns the home feed of an outlet, from top to bottom. Its own rows are in the middle. The app hides rows that have
 * nothing to show.
 */
export function homeFeed(outlet: StoreData): HomeFeedResponse {
  // If the feed has no rows, the menu is empty. The home feed is still built, with empty lists in
  // the rows that depend on the menu.
  const { rows: { menu = [] } = {} } = menuFeed(outlet)
  const items = menu.flatMap(section => section.items ?? [])
  const offered: Offered = {
    outlet,
    // The result follows the order of the ids asked for, not that of the menu. Ids that this
    // outlet doesn't offer are left out without an error, so a row can be shorter than its list of
    // ids.
    dishes: (...ids) => ids.flatMap(id => items.filter(item => sameId(item.id, id))).map(referenceTo),
    // Without slugs this gives a tile for every section of the menu. The tiles keep the order of
    // the menu, whatever the order of the slugs.
    tiles: (...slugs) =>
      menu
        .filter(({ sectionId }) => !slugs.length || slugs.some(slug => sameId(sectionIdOf(slug), sectionId)))
        .map(({ sectionId, sectionName, image, viewType, items: inside = [] }) => ({
          id: sectionId,
          sectionId,
          sectionName,
          image,
          secondary_image: image,
          viewType,
          itemCount: inside.length,
        })),
  }
  const feed: FeedRow[] = [
    createHeader(outlet),
    { action_type: '46', title: 'Welcome to Brivola', banner: imageUrl('banner-welcome'), ...bannerSize },
    { action_type: '48', title: 'Good to see you', banner: imageUrl('banner-back-again'), ...bannerSize },
    { action_type: '49', title: 'From our kitchen' },
    {
      action_type: '4',
      title: 'What are you in the mood for?',
      rowElements: '3',
      limits: '6',
      items_section: offered.tiles(),
    },
    // The home screen shows the value of a promo code above its title, so the title must not repeat it.
    {
      action_type: '35',
      title: 'Offers for you',
      promos: offersFor(menu).map(promo => ({ ...promo, title: promo.tagline })),
    },
    {
      action_type: '5',
      title: 'Most Loved',
      items_popular: offered.dishes('1601', '1802', '1605', '2201', '1604', '2103'),
    },
    { action_type: '57', title: 'Your favourites' },
    { action_type: '8', title: 'Good to know', duration: '4', items_banners: newsBanners(outlet) },
    ...(outletRows[String(outlet.id)]?.(offered) ?? []),
    {
      action_type: '55',
      title: 'Two for One',
      ...brandGradient,
      bogo_items: menu
        .filter(({ viewType }) => sameId(viewType, 3))
        .flatMap(section => section.items ?? [])
        .map(item => ({ ...referenceTo(item), image: imageUrl(item.image!.replace('.webp', '-named')) })),
    },
    {
      action_type: '16',
      title: 'New on the menu',
      newly_item: items.filter(item => isOn(item.newItem) && item.variantsAvailable !== 1).map(referenceTo),
    },
    {
      action_type: '65',
      title: 'Collections',
      collections: collections.map(({ items: _dishes, ...collection }) => collection),
    },
    {
      action_type: '68',
      title: 'Packs',
      banner: imageUrl('banner-packs'),
      ...bannerSize,
      menu_linked_image: imageUrl('banner-packs'),
      menu_banner_height: bannerSize.banner_height,
      menu_banner_width: bannerSize.banner_width,
    },
    { action_type: '67', title: 'Your packs' },
    {
      action_type: '69',
      title: 'Something sweet',
      action_value: 'desserts',
      itemList: offered.dishes('2201', '2202', '2204', '2205'),
    },
    { action_type: '26', title: 'Refer & Earn' },
    { action_type: '28', title: 'Your reservations' },
    {
      action_type: '34',
      title: 'Stories from the oven',
      blog: articleHeads,
    },
    nearbyOutletsRow(outlet),
    { action_type: '33', title: 'What guests say' },
    { action_type: '59', quotes: quotes.map(text => ({ quotes: text })) },
  ]
  // Ids follow the position: the first row gets "601", the second "602". The outlet's own rows are
  // in the middle, so the rows after them can have other ids at another outlet. A row that brings
  // its own id keeps it, because it is spread after the default.
  return {
    feed: feed.map((row, index) => ({ id: String(601 + index), ...row })),
    ver: { android: { AppVersion: '2.6.7', AppCode: 267 }, ios: { AppVersion: '2.6.7', AppCode: 267 } },
  }
}

/**
 * Gives undefined for an unknown slug, so a misspelt one doesn't throw.
 */
const sectionIdOf = (slug: string) => sections.find(section => section.slug === slug)?.id

/**
 * `header_featured_data` is JSON inside the reply, so whoever reads it has to parse that text
 * separately. The middle tile depends on the outlet: a purely vegetarian one gets pasta in place
 * of chicken pizzas.
 */
const createHeader = (outlet: StoreData): FeedRow => ({
  action_type: '6',
  sub_action_type: '3',
  action_value: sectionIdOf('two-for-one'),
  theme: 0,
  ...brandGradient,
  banner: imageUrl('banner-two-for-one'),
  banner_width: 412,
  banner_height: 165,
  header_featured_data: JSON.stringify({
    list: [
      { image: 'tile-veg.webp', slug: 'classic-veg-pizzas', name: 'Classic Veg Pizzas' },
      isOn(outlet.pureVegetarian)
        ? { image: 'tile-pasta.webp', slug: 'pasta-and-salad', name: 'Pasta and Salad' }
        : { image: 'tile-chicken.webp', slug: 'chicken-pizzas', name: 'Chicken Pizzas' },
      { image: 'tile-desserts.webp', slug: 'desserts', name: 'Desserts' },
    ],
  }),
})

/** Only news that apply to this outlet. */
function newsBanners(outlet: StoreData): BannerEntry[] {
  // The minimum value is compared as text, so the number 399 wouldn't match. Both conditions have
  // to hold for the banner on free delivery.
  const delivers = isOn(outlet.onlineOrdersDelivery) && outlet.onlineOrdersMinValue === '399'
  // Each condition spreads either one banner or nothing, which keeps the order fixed. The banner
  // with id 2 has no condition, so the list isn't empty for any outlet.
  return [
    ...(delivers
      ? [{ id: '1', image: imageUrl('banner-free-delivery'), title: 'Free delivery', action_type: '6' }]
      : []),
    {
      id: '2',
      image: imageUrl('banner-new'),
      title: 'Gourmet Veg Pizzas',
      action_type: '8',
      action_value: 'gourmet-veg-pizzas',
    },
    ...(isOn(outlet.hideWallet)
      ? []
      : [{ id: '3', image: imageUrl('banner-coins'), title: 'Earn coins', action_type: '6', sub_action_type: '5' }]),
    ...(isOn(outlet.reservationAllowed)
      ? [{ id: '4', image: imageUrl('banner-dine-in'), title: 'Book a table', action_type: '6', sub_action_type: '8' }]
      : []),
  ]
}

/**
 * Lists the other outlets with exactly the same city name, in the order of `state.outlets`; no
 * distance is calculated. It reads the state on each call, so changes made while the sandbox runs
 * show up. An outlet that is alone in its city gets an empty list.
 */
const nearbyOutletsRow = (outlet: StoreData): FeedRow => ({
  action_type: '56',
  title: 'Also near you',
  bgcolor: '#006630',
  promo: 'PIZZA100',
  banner: imageUrl('whole-pizza'),
  nearest_outlet: state.outlets
    .filter(({ city, id }) => city === outlet.city && !sameId(id, outlet.id))
    .map(({ logo, locality, city, share_link }) => ({
      logo: `${ORIGIN_PLACEHOLDER}/images/vemo/logos/${logo}`,
      locality,
      city,
      action_link: share_link,
    })),
})

/**
 * Accepts the id as a number or as text. An unknown section, or one without a banner, gives
 * undefined and not the address of an image that doesn't exist.
 */
export const sectionBanner = (sectionId: unknown) => {
  const banner = sections.find(({ id }) => id === String(sectionId))?.banner
  return banner && imageUrl(banner)
}
