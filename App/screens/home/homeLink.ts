import { Screens } from '../../config/Screens'
import {
  UPDATE_DEEP_LINK_BUSINESS_URI,
  UPDATE_DEEP_LINK_TABLE_ID,
  UPDATE_GO_TO_WALLET,
  UPDATE_SCROLL_SECTION_ID,
} from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { keepLink } from '../../platform/incomingLinks'
import { showFailure } from '../../platform/toasts'
import type { FeedPersonalData } from '../../records/feed'
import { isActive, type StoreData } from '../../records/outlet'
import { sameId, wholeNumber } from '../../records/readers'
import { confirmLeaveOutlet } from '../../services/cart/confirmEmptyCart'
import { openCart } from '../../services/cart/openCart'
import { linkedOutletName } from '../../services/links/linkedOutletName'
import { openMenu } from '../../services/menu/openMenu'
import { chooseOrderType, orderTypeFacts } from '../../services/outlets/orderTypes'
import { suppressLocationPrompt } from '../../services/outlets/suppressLocationPrompt'
import { isPaymentOpen } from '../../services/payments/isPaymentOpen'
import { explainNoTable } from './explainNoTable'
import { fetchPersonalData } from './homePreload'

// The target of a link is a list of strings: its topic, its outlet, and then a section or item. The target of a
// table's link is only the outlet, as a string.

const isNamed = ({ id, slug }: StoreData, name: string) =>
  sameId(id, name) || sameId(slug?.toLowerCase(), name.toLowerCase())

/** Returns the id or slug of the outlet to which a pending link leads; undefined if no change is needed. */
export function findLinkedOutlet(): string | undefined {
  const { currentStoreData: outlet } = getAppState()
  const name = linkedOutletName()
  if (!name) return undefined
  return outlet && isNamed(outlet, name) ? undefined : name
}

/**
 * Returns what the server knows about the outlet of a link, if the app may go there: the outlet must exist, and the
 * customer must agree, since the cart stays at the current outlet.
 */
export async function checkLinkedOutlet(name: string, isNewest: () => boolean): Promise<FeedPersonalData | undefined> {
  // After one lost request, new customers would find themselves at the nearest outlet instead.
  const reply = (await fetchPersonalData(name)) ?? (await fetchPersonalData(name))
  if (!isNewest()) return undefined
  const { currentStoreData: outlet, deepLinkTableId } = getAppState()
  if (reply?.bDetails?.id == null) {
    if (deepLinkTableId) void explainNoTable()
    else showFailure(reply && 'No outlet found!')
    return undefined
  }
  // The stored record of the current outlet can lack the name that the link uses.
  const isCurrentOutlet = sameId(reply.bDetails.id, outlet && outlet.id)
  const isFollowed = await (!isPaymentOpen() && (isCurrentOutlet || confirmLeaveOutlet()))
  return isFollowed ? reply : undefined
}

/** Gives a linked outlet the slug of its link, or else `findLinkedOutlet` would not recognise it as the current one. */
export const withLinkedSlug = (outlet: StoreData, name?: string): StoreData =>
  name && !isNamed(outlet, name) ? { ...outlet, slug: name } : outlet

export function clearLink() {
  keepLink(null)
  if (getAppState().deepLinkBusinessUri)
    dispatchAction({ type: UPDATE_DEEP_LINK_BUSINESS_URI, deepLinkBusinessUri: null })
  if (getAppState().deepLinkTableId) dispatchAction({ type: UPDATE_DEEP_LINK_TABLE_ID, deepLinkTableId: '' })
}

/** Follows links to the wallet and the promo codes, which need no menu. */
export function followPersonalLink() {
  const { deepLinkBusinessUri: target, currentStoreData: outlet } = getAppState()
  if (!Array.isArray(target) || (outlet && !isActive(outlet))) return
  if (target[0] === 'wallet') dispatchAction({ type: UPDATE_GO_TO_WALLET, goToWallet: true })
  else if (target[0] === 'promo-codes') NavigationService.navigate(Screens.PromoScreen, { promos: [], source: 'home' })
  else return
  clearLink()
  suppressLocationPrompt()
}

/** Follows a pending link, once, if its outlet is the current one. Call this after the menu has been requested. */
export function followMenuLink() {
  const { deepLinkBusinessUri: target, currentStoreData: outlet } = getAppState()
  // `checkLinkedTable` handles the links of tables. Links to other outlets wait for their menu.
  if (!Array.isArray(target) || findLinkedOutlet() !== undefined) return
  clearLink()
  // A payment can begin while the menu is loading.
  if (isPaymentOpen() || (outlet && !isActive(outlet))) return
  const [topic, , name] = target
  if (topic === 'checkout' || topic === 'cart') return openLinkedCart(name)
  if (target.length > 2) return openLinkedPage(target)
  if (topic === 'order') openMenu()
}

/** The cart keeps the order type with which it opens, so choose it first. */
function openLinkedCart(orderType?: string) {
  const chosen = wholeNumber(orderType)
  if (orderTypeFacts(chosen)) void chooseOrderType(chosen)
  setTimeout(openCart, 200)
}

function openLinkedPage([topic, , name, item]: string[]) {
  dispatchAction({ type: UPDATE_SCROLL_SECTION_ID, scrollSectionId: name })
  if (item !== undefined) {
    const named = topic === 'product-detail' ? { slug: item } : { sectionId: name, itemId: item }
    return NavigationService.navigate(Screens.MenuItemDetail, { ...named, isDeepLink: true })
  }
  if (name === 'order') return openMenu()
  const section = topic === 'products' ? { slug: name, apiDriven: true } : { sectionId: name, sectionName: '' }
  NavigationService.navigate(Screens.ExploreMenuSectionsScreen, { comingfrom: 'menusection', ...section })
}
