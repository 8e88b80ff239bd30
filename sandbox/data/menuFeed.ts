import type { PromoRecord } from '../../App/records/cart'
import type { MenuFeedResponse, MenuItem, MenuSection, PopularItemRef } from '../../App/records/menu'
import type { StoreData } from '../../App/records/outlet'
import { isOn, sameId } from '../../App/records/readers'
import { FIRST_ORDER_CODE } from '../ordering/promoRules'
import type { Menu } from './menu'
import { sectionSlugOf, state } from './state'

/** Items with sizes can't be listed here: the app only finds items without variants. */
const popular = ['1601', '1802', '1605', '2201', '1204', '1902', '2103', '1604', '2105']

/** Returns the promo codes for everybody, without those for first orders or for sections that the outlet lacks. */
export function offersFor(menu: MenuSection[]): PromoRecord[] {
  const slugs = menu.map(sectionSlugOf)
  return state.promos.filter(
    ({ code, valid_cond }) =>
      code !== FIRST_ORDER_CODE && (!valid_cond || valid_cond.split(',').some(slug => slugs.includes(slug))),
  )
}

export function menuFeed(outlet: StoreData): MenuFeedResponse {
  const { sections: menu, templates } = isOn(outlet.pureVegetarian) ? vegetarian(state.menu) : state.menu
  const offered = menu.flatMap(({ items = [] }) => items)
  return {
    rows: {
      menu,
      templates,
      popular: popular.flatMap(id => offered.filter(item => sameId(item.id, id))).map(referenceTo),
      popular_title: 'Most Loved',
      promos: offersFor(menu),
      reviews: { avg_rating: outlet.avg_rating, rating_count: outlet.rating_count },
      business: { header_img: outlet.header_img },
    },
  }
}

/** Returns a reference to an item, as lists of popular or suggested items contain it. */
export const referenceTo = (item: MenuItem): PopularItemRef => ({
  id: item.id,
  sectionId: item.sectionId,
  parentId: item.parentId,
  itemName: item.itemName,
  sp: item.sp,
  mrp: item.mrp,
  vegNonvegBoth: item.vegNonvegBoth,
  avgRating: item.avgRating,
})

/** Keeps combos that offer both diets, but only their vegetarian options. */
function vegetarian({ sections, templates }: Menu): Menu {
  const fits = ({ vegNonvegBoth }: { vegNonvegBoth?: string }) => vegNonvegBoth === 'veg' || vegNonvegBoth === ''
  return {
    sections: sections
      .map(section => ({ ...section, items: section.items?.filter(fits) }))
      .filter(section => section.items?.length),
    templates: templates
      .map(group => ({ ...group, template: group.template?.filter(fits) }))
      .filter(group => group.template?.length),
  }
}
