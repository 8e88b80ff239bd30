import type { MenuItem, ToppingOption } from '../../App/records/menu'
import type { StoreData } from '../../App/records/outlet'
import { sameId } from '../../App/records/readers'
import { closingTime } from '../shared/hours'
import { resettable } from '../shared/resettable'
import { refuse } from '../shared/replies'
import { registerRecords } from '../shared/recordFinders'
import { distanceInKm, type Position } from '../shared/positions'
import type { SandboxRequest } from '../shared/request'
import { addresses } from './addresses'
import { type Customer, customers } from './customers'
import { createMenu } from './menu'
import { outlets } from './outlets'
import { promos } from './promos'
import { sections } from './sections'

/** All data of the sandbox. A reset creates them anew. */
export const state = resettable(() => ({
  ...structuredClone({ outlets, customers, addresses, promos }),
  menu: createMenu(),
}))

/** Returns an outlet with its next closing time, and with its distance if a position is given. */
export const outletRecord = (outlet: StoreData, from?: Position): StoreData => ({
  ...outlet,
  closing_time: closingTime(outlet),
  ...(from && { distance: distanceInKm(outlet, from).toFixed(1) }),
})

/** Finds an outlet by its id or its slug. */
export const findOutlet = (name = ''): StoreData | undefined =>
  state.outlets.find(outlet => sameId(outlet.id, name) || outlet.slug === name)

export const findCustomer = (phone: string): Customer | undefined =>
  state.customers.find(customer => customer.phone === phone.slice(-10))

/**
 * Returns the customer of the request's token. If the request names another customer, it returns undefined: an id alone
 * proves nothing.
 */
export function customerOf({
  headers,
  fields,
  params,
}: Pick<SandboxRequest, 'headers' | 'fields' | 'params'>): Customer | undefined {
  const tokens = [fields.token, headers.token]
  const named = fields.contactMappingId || params.contactMappingId
  return state.customers.find(
    customer =>
      customer.token && tokens.includes(customer.token) && (!named || sameId(customer.contactMappingId, named)),
  )
}

export const signedOut = refuse('Please sign in again.')

/** Handles requests of signed-in customers, and refuses all others. */
export const forCustomer =
  (handle: (customer: Customer, request: SandboxRequest) => unknown) => (request: SandboxRequest) => {
    const customer = customerOf(request)
    return customer ? handle(customer, request) : signedOut
  }

const itemsAndVariants = (): MenuItem[] =>
  state.menu.sections.flatMap(({ items = [] }) => items.flatMap(item => [item, ...(item.variants ?? [])]))

export const findItem = (id = ''): MenuItem | undefined => itemsAndVariants().find(item => sameId(item.id, id))

export const findOption = (id = ''): ToppingOption | undefined =>
  state.menu.templates
    .flatMap(({ template = [] }) => template.flatMap(option => [option, ...(option.items ?? [])]))
    .find(option => sameId(option.id, id))

export const sectionSlugOf = (item: Pick<MenuItem, 'sectionId'>): string =>
  sections.find(({ id }) => sameId(id, item.sectionId))?.slug ?? ''

registerRecords('outlet', findOutlet)
registerRecords('customer', findCustomer)
registerRecords('item', id => findItem(id) ?? findOption(id))
