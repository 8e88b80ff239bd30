import type { FeedRow, HomeFeedResponse } from '../../App/records/feed'
import type { CollectionRecord, MenuSectionEntry, PopularItemRef } from '../../App/records/menu'
import type { StoreData } from '../../App/records/outlet'
import { isOn, sameId } from '../../App/records/readers'
import { HERE } from '../shared/replies'
import { menuFeed, referenceTo } from './menuFeed'
import { sections } from './sections'
import { state } from './state'

export const picture = (name: string) => `${HERE}/uploads/5/${name}.webp`

/** Dishes that belong together across the sections of the menu. */
export const collections: (CollectionRecord & { items: string[] })[] = [
  {
    id: '1',
    collectionName: 'Under ₹150',
    collectionImage: picture('fries'),
    items: ['1601', '1602', '1801', '1803', '1903', '2203'],
  },
  {
    id: '2',
    collectionName: 'For a full table',
    collectionImage: picture('farmhouse'),
    items: ['1303', '1402', '1501', '1802', '1902'],
  },
  {
    id: '3',
    collectionName: 'Extra cheesy',
    collectionImage: picture('double-cheese'),
    items: ['1302', '1802', '1805', '2002'],
  },
  {
    id: '4',
    collectionName: 'Sweet endings',
    collectionImage: picture('lava-cake'),
    items: ['2201', '2202', '2204', '2206'],
  },
]

const articles = [
  {
    id: '56',
    header_img: 'story-oven.webp',
    firstName: 'Meera',
    lastName: 'Joshi',
    activatedAt: '2026-11-12 10:00:00',
    title: 'Ninety seconds at 400 degrees',
    slug: 'Why a stone oven makes the rim puff and the middle stay soft.',
  },
  {
    id: '57',
    header_img: 'story-garden.webp',
    firstName: 'Meera',
    lastName: 'Joshi',
    activatedAt: '2026-12-01 10:00:00',
    title: 'Seven vegetables, one pizza',
    slug: 'Where our peppers, olives and mushrooms come from.',
  },
]

/** The home feed of an outlet, from top to bottom as customers read it. Rows for which the app has no view are left out there. */
export function homeFeed(outlet: StoreData): HomeFeedResponse {
  const { rows: { menu = [] } = {} } = menuFeed(outlet)
  const dishes = menu.flatMap(({ items = [] }) => items)
  const refs = (...ids: string[]): PopularItemRef[] =>
    ids.flatMap(id => dishes.filter(dish => sameId(dish.id, id))).map(referenceTo)
  const tiles: MenuSectionEntry[] = menu.map(({ sectionId, sectionName, image, viewType, items = [] }) => ({
    id: sectionId,
    sectionId,
    sectionName,
    image,
    secondary_image: image,
    viewType,
    itemCount: items.length,
  }))
  const isVeg = isOn(outlet.pureVegetarian)
  const neighbours = state.outlets.filter(({ city, id }) => city === outlet.city && !sameId(id, outlet.id))
  const twoForOne = menu.find(({ viewType }) => sameId(viewType, 3))

  const feed: FeedRow[] = [
    {
      id: '601',
      action_type: '6',
      sub_action_type: '3',
      action_value: 'two-for-one',
      theme: 0,
      gradientStartColor: '#006630',
      gradientEndColor: '#138f4c',
      banner: picture('banner-two-for-one'),
      banner_width: 1080,
      banner_height: 433,
      header_featured_data: JSON.stringify({
        list: [
          { image: 'farmhouse.webp', slug: 'classic-veg-pizzas', name: 'Veg pizzas' },
          isVeg
            ? { image: 'pasta-alfredo.webp', slug: 'pasta-and-salad', name: 'Pasta' }
            : { image: 'pepperoni.webp', slug: 'chicken-pizzas', name: 'Chicken pizzas' },
          { image: 'lava-cake.webp', slug: 'desserts', name: 'Desserts' },
        ],
      }),
    },
    { id: '602', action_type: '46', banner: picture('banner-free-delivery'), title: 'Welcome to Brivola' },
    { id: '603', action_type: '49', title: 'From our kitchen' },
    {
      id: '604',
      action_type: '4',
      title: 'What are you in the mood for?',
      rowElements: '3',
      limits: '6',
      items_section: tiles,
    },
    { id: '605', action_type: '35', title: 'Offers for you', promos: state.promos },
    {
      id: '606',
      action_type: '5',
      title: 'Most Loved',
      items_popular: refs('1601', '1802', '1605', '2201', '1604', '2103'),
    },
    {
      id: '607',
      action_type: '8',
      title: 'Good to know',
      duration: '4',
      items_banners: [
        {
          id: '1',
          image: picture('banner-free-delivery'),
          title: 'Free delivery',
          bannerType: 1,
          action_value: 'meals',
        },
        {
          id: '2',
          image: picture('banner-new'),
          title: 'Garden Pesto',
          bannerType: 1,
          action_value: 'gourmet-veg-pizzas',
        },
        { id: '3', image: picture('banner-coins'), title: 'Earn coins', action_type: '6', sub_action_type: '5' },
      ],
    },
    {
      id: '608',
      action_type: '55',
      title: 'Two for One',
      bogo_items: (twoForOne?.items ?? []).map((item, index) => ({
        ...referenceTo(item),
        image: picture(['veggie-supreme', 'pepperoni', 'paneer-tikka'][index % 3]!),
      })),
    },
    { id: '609', action_type: '57', title: 'Your favourites' },
    { id: '610', action_type: '16', title: 'New on the menu', newly_item: refs('2107', '1903', '1604', '2104') },
    {
      id: '611',
      action_type: '65',
      title: 'Collections',
      collections: collections.map(({ id, collectionName, collectionImage }) => ({
        id,
        collectionName,
        collectionImage,
      })),
    },
    {
      id: '612',
      action_type: '68',
      banner: picture('banner-coins'),
      title: 'Packs',
      menu_linked_image: picture('banner-coins'),
    },
    { id: '613', action_type: '67', title: 'Your packs' },
    {
      id: '614',
      action_type: '69',
      title: 'Something sweet',
      action_value: 'desserts',
      itemList: refs('2201', '2202', '2204', '2205'),
    },
    { id: '615', action_type: '26', banner: '', title: 'Refer & Earn' },
    { id: '616', action_type: '28', title: 'Your reservations' },
    { id: '617', action_type: '34', title: 'Stories from the oven', blog: articles },
    {
      id: '618',
      action_type: '56',
      title: 'Also near you',
      nearest_outlet: neighbours.map(({ locality, city, share_link }) => ({
        logo: `${HERE}/images/vemo/logos/${outlet.logo}`,
        locality,
        city,
        action_link: share_link,
      })),
    },
    { id: '619', action_type: '33', title: 'What guests say' },
    {
      id: '620',
      action_type: '59',
      quotes: [
        { quotes: 'You can’t make everyone happy. You are not pizza.' },
        { quotes: 'Life happens. Pizza helps.' },
      ],
    },
  ]
  return { feed, ver: { android: { AppVersion: '2.6.7', AppCode: 267 }, ios: { AppVersion: '2.6.7', AppCode: 267 } } }
}

/** What the platform tells of a section by itself. */
export const sectionBanner = (sectionId: unknown) => {
  const banner = sections.find(({ id }) => id === String(sectionId))?.banner
  return banner && picture(banner)
}
