import { Screens } from '../../config/Screens'
import {
  UPDATE_DEEP_LINK_BUSINESS_URI,
  UPDATE_DEEP_LINK_TABLE_ID,
  UPDATE_GO_TO_WALLET,
  UPDATE_SCROLL_SECTION_ID,
} from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { isActive, type StoreData } from '../../records/outlet'
import { sameId, wholeNumber } from '../../records/readers'
import { openCart } from '../../services/cart/openCart'
import { openMenu } from '../../services/menu/openMenu'
import { chooseOrderType, orderTypeFacts } from '../../services/outlets/orderTypes'
import { suppressLocationPrompt } from '../../services/outlets/suppressLocationPrompt'

// A link's target is a list of texts: what it is about, its outlet, and what it names there. A table's link is the
// outlet alone, as one text.

const isNamed = ({ id, slug }: StoreData, name: string) =>
  sameId(id, name) || sameId(slug?.toLowerCase(), name.toLowerCase())

/** The outlet that a waiting link leads to, by id or by slug; none when that is the current one. */
export function findLinkedOutlet(): string | undefined {
  const { deepLinkBusinessUri: target, currentStoreData: outlet } = getAppState()
  const name = Array.isArray(target) ? target[1] : target
  if (!name) return undefined
  return outlet && (isNamed(outlet, name) || !isActive(outlet)) ? undefined : name
}

/** The record of the outlet that a link has led to. Should the platform know it by another slug, the link's counts. */
export const withLinkedSlug = (outlet: StoreData, name?: string): StoreData =>
  name && !isNamed(outlet, name) ? { ...outlet, slug: name } : outlet

export function clearLink() {
  if (getAppState().deepLinkBusinessUri)
    dispatchAction({ type: UPDATE_DEEP_LINK_BUSINESS_URI, deepLinkBusinessUri: null })
  if (getAppState().deepLinkTableId) dispatchAction({ type: UPDATE_DEEP_LINK_TABLE_ID, deepLinkTableId: '' })
}

/** Links to the customer's own things need no menu. */
export function followPersonalLink() {
  const { deepLinkBusinessUri: target, currentStoreData: outlet } = getAppState()
  if (!Array.isArray(target) || (outlet && !isActive(outlet))) return
  if (target[0] === 'wallet') dispatchAction({ type: UPDATE_GO_TO_WALLET, goToWallet: true })
  else if (target[0] === 'promo-codes') NavigationService.navigate(Screens.PromoScreen, { promos: [], source: 'home' })
  else return
  clearLink()
  suppressLocationPrompt()
}

/** Follows a waiting link, once, when its outlet is current and its menu has been asked for. */
export function followMenuLink() {
  const { deepLinkBusinessUri: target, currentStoreData: outlet } = getAppState()
  // A table's link is over when the table has been checked, and another outlet's menu is still to come.
  if (!Array.isArray(target) || findLinkedOutlet() !== undefined) return
  clearLink()
  if (outlet && !isActive(outlet)) return
  const [topic, , name] = target
  if (topic === 'checkout' || topic === 'cart') return openLinkedCart(name)
  if (target.length > 2) return openLinkedPage(target)
  if (topic === 'order') openMenu()
}

/** The cart shows the order type with which it was opened. */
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
