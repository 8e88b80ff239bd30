/*
 * Serves a few older pages with fixed records and keeps one piece of state, the quantity of the
 * shop's single product. The cart route and the order pages build their replies from that quantity
 * when they are asked, so a change made through the cart shows up in all of them.
 */
import { wholeNumber } from '../../App/records/readers'
import { areaFeed, areas, article, deal, event, eventCard, merchant, shopLine } from '../data/areas'
import { resettable } from '../shared/resettable'
import { done, refuse } from '../shared/replies'
import type { SandboxRequest } from '../shared/request'
import { get, post, type Route } from '../shared/router'

const shop = resettable(() => ({ quantity: 1 }))

/** Returns the shop's only order with its current quantity. */
function shopOrder() {
  // One product makes up the whole order, so this string serves as line total, subtotal and total.
  // A price of 200 and a quantity of 3 would give '600'.
  const total = String(wholeNumber(shopLine.itemPrice) * shop.quantity)
  const qty = String(shop.quantity)
  return { ...shopLine, productQty: qty, productSubTotal: total, subTotal: total, total, qty }
}
const shopCart = () => {
  // A quantity of 0 empties both lists, yet the summary is still built, with qty '0'.
  const lines = shop.quantity ? [shopOrder()] : []
  return done({ od: lines, cart: lines, cart_summary: shopOrder() })
}
function changeShopCart({ fields: { action, qty } }: SandboxRequest) {
  // Other actions leave the quantity alone and just return the cart. The reply is built after the
  // change, so it shows the new quantity.
  if (action === 'update') shop.quantity = wholeNumber(qty)
  return shopCart()
}

/** The older pages of deals, articles, events and shop orders. */
export const legacyRoutes: Route[] = [
  get('api/areas', () => ({ areas })),
  get('feed/explore/:area', () => ({ feed: areaFeed })),
  get('feed/deals/:area', () => ({ feed: areaFeed.slice(0, 1) })),
  get('feed/spotlight/:area', () => ({ feed: areaFeed.slice(1) })),
  get('post/parties_list/events/:area', () => ({ events: [eventCard] })),
  get('post/events/:slug/json', () => event),
  get('post/articles/:slug/json', () => article),
  get('post/deals/:area', () => ({ featured: [deal] })),
  get('post/deals/:area/:category', () => ({ featured: [deal] })),
  get('post/updateWpCount/:slug', () => done()),
  get('merchants/fetch/:category/:slug/json', () => merchant),
  get('search', () => ({ deals: [{ ...deal, merchantLocality: deal.locality }], posts: merchant.articles })),
  get('Main/getSuggestiveSearch', () => ({
    featuredDeals: [deal],
    featuredPartners: [{ type: '1', src: 'app_logo_round.png', merchantName: 'Our oven', slug: article.slug }],
  })),
  post('my/orders/app', () => ({ orders: [{ ...shopOrder(), invoicedAt: '2026-11-02 13:10:00' }] })),
  get('order/view/:id/embed/app', shopCart),
  post('buy/cart_api/app', changeShopCart),
  get('buy/apply_promo/remove/:code/app/:user/:token', () => refuse('There is no code on this cart.')),
]
