/*
 * Holds fixed replies in the format of the older app. The small records `place`, `venue` and
 * `shares` are built into the larger ones, and `areaFeed` gathers the deal, the merchant's
 * articles and the event card into rows. These constants are evaluated from top to bottom, so a
 * record has to stand above those that use it.
 */
import type {
  ArticleDetailReply,
  EventDetailReply,
  LegacyArea,
  LegacyFeedRow,
  LegacyVenue,
  MerchantDetailReply,
  ShopOrderLine,
} from '../../App/records/legacy'

// Content of the older app: deals, articles, events and a small shop.

export const areas: LegacyArea[] = [
  {
    area_id: '1',
    url: 'pune',
    name: 'Pune',
    title: 'Banyan Park and around',
    icon: 'images/vemo/logos/app_logo_round.png',
  },
  {
    area_id: '2',
    url: 'mysuru',
    name: 'Mysuru',
    title: 'Around the palace',
    icon: 'images/vemo/logos/app_logo_round.png',
  },
]

/**
 * Spread into `deal` and `eventCard`, which need both fields on their own level.
 */
const place = { locality: 'Banyan Park', city: 'Pune' }
/**
 * The article and the event refer to this same object, so a change to it at runtime would show in
 * both.
 */
const venue: LegacyVenue = {
  merchantName: 'Brivola Banyan Park',
  src: 'app_logo_round.png',
  merchantAddress: '12 Banyan Road, Pune',
  localityName: 'Banyan Park',
  cityName: 'Pune',
  mobileNo: '02041234567',
}
const shares = { wp_cnt: 12, cnt: 4 }

/**
 * The end of `canonical` is the slug that `deal` and the article's item use for this merchant. The
 * `articles` list is also the content of the row "To read" in `areaFeed`.
 */
export const merchant: MerchantDetailReply = {
  header_images: ['blog-oven.webp'],
  merchant_info: {
    merchantName: 'Brivola Banyan Park',
    logo: 'app_logo_round.png',
    locality: 'Banyan Park',
    cityName: 'Pune',
    merchantAddress: '12 Banyan Road, Pune',
    cuisines: 'Pizza, Sides, Desserts',
    mobileNo: '02041234567',
    profile: '<p>A stone oven, forty seats and a garden.</p>',
  },
  canonical: 'merchants/food/brivola-banyan-park',
  buffets: [
    {
      title: 'Pizza evening for two',
      sp: '799',
      mrp: '999',
      validDays: '2,3,4',
      description: '<p>As many slices as you like.</p>',
      tnc: '<p>Not on holidays.</p>',
    },
  ],
  flat_discount: [{ title: 'A fifth off your bill', sp: '49', mrp: '49', description: '<p>At the table.</p>' }],
  articles: [{ slug: 'ninety-seconds', title: 'Ninety seconds at 400 degrees', header_img: 'blog-oven.webp' }],
}

/**
 * Has no type of its own. It is checked where `areaFeed` uses it, once as a product and once as a
 * merchant, so it needs the fields of both.
 */
export const deal = {
  post_id: '501',
  header_img: 'blog-oven.webp',
  logo: 'app_logo_round.png',
  merchantName: 'Brivola Banyan Park',
  ...place,
  sp: '799',
  slug: 'brivola-banyan-park',
  merchant_url: 'brivola-banyan-park',
  url: 'brivola-banyan-park',
  category_url: 'food',
}

/**
 * The slug is the same as in `merchant.articles`, which leads here from a card. Change them
 * together.
 */
export const article: ArticleDetailReply = {
  slug: 'ninety-seconds',
  title: 'Ninety seconds at 400 degrees',
  canonical: 'post/articles/ninety-seconds',
  header_img: 'blog-oven.webp',
  first_name: 'Meera',
  content: '<p>Why a stone oven makes the rim puff and the middle stay soft.</p>',
  items: [
    {
      title: 'Pizza evening for two',
      description: 'Mondays to Wednesdays',
      category_url: 'food',
      merchant_url: 'brivola-banyan-park',
    },
  ],
  blockquote: 'You don’t bake a pizza. You catch it.',
  postLocationCards: venue,
  shares,
}

/**
 * The venue and the shares stand beside the inner `event`, not in it, so `eventCard` can spread
 * the inner record without them.
 */
export const event: EventDetailReply = {
  event: {
    title: 'Dough for beginners',
    slug: 'dough-for-beginners',
    header_img: 'blog-garden.webp',
    start_date: '2027-01-16 17:00:00',
    end_date: '2027-01-16 19:00:00',
    performer: 'Meera Joshi',
    organiser: 'Brivola',
    content: '<p>Bring an apron. The flour is ours.</p>',
  },
  postLocationCards: venue,
  canonical: 'post/events/dough-for-beginners',
  shares,
}

/**
 * Puts the fields of the inner event on one level with the id and the place. The card and the
 * detail reply thus have the same title, slug and dates. The event is spread last, so its fields
 * would win over others of the same name.
 */
export const eventCard = { post_id: '601', merchantName: venue.merchantName, ...place, ...event.event }

/**
 * A row has its content in the list that suits it, such as `items_product` or `items_events`. Row
 * 4 has no list, only a banner image.
 */
export const areaFeed: LegacyFeedRow[] = [
  {
    id: '1',
    viewType: '1',
    asset_type: '7',
    asset_value: '2',
    category_url: 'food',
    title: 'Deals',
    items_product: [deal],
  },
  { id: '2', viewType: '1', asset_type: '1', title: 'To read', items_articles: merchant.articles },
  { id: '3', viewType: '1', asset_type: '4', title: 'Soon', items_events: [eventCard] },
  { id: '4', viewType: '2', asset_type: '1', title: 'New', banner_image: 'uploads/5/banner-new.webp' },
  { id: '5', viewType: '3', asset_type: '6', asset_value: '2', title: 'Places', items_merchants: [deal] },
  {
    id: '6',
    viewType: '3',
    asset_type: '11',
    title: 'What for',
    items_category: [{ icon: 'uploads/5/margherita.webp', title: 'Food' }],
  },
  {
    id: '7',
    viewType: '4',
    asset_type: '5',
    title: 'Written by guests',
    items_posts: [
      { first_name: 'Asha', title: 'An evening by the oven', header_img: 'uploads/5/blog-oven.webp', views: 41 },
    ],
  },
]

/**
 * The amounts are written out, not calculated, so they have to be changed together: 799 × 1 gives
 * the subtotal of 799, and with no taxes and no discount the total is 799 too.
 */
export const shopLine: ShopOrderLine = {
  id: '3101',
  productId: '7',
  src: 'app_logo_round.png',
  merchantName: 'Brivola Banyan Park',
  title: 'Pizza evening for two',
  itemPrice: '799',
  productQty: '1',
  productSubTotal: '799',
  subTotal: '799',
  taxes: '0',
  discount: '0',
  total: '799',
  qty: '1',
  source: 'Card',
  pg: 'Card',
}
