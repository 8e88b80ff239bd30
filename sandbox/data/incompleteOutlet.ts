import { sameId } from '../../App/records/readers'
import type { SandboxRequest } from '../shared/request'
import { findOutlet } from './state'

/** This outlet opens soon, and its data are still incomplete. */
export const INCOMPLETE_OUTLET_ID = '443'

/** Replaces short names by very long ones. */
const longNames: Record<string, string> = {
  'Breads, Sides and Dips': 'Breads, Sides, Dips and Everything Else That Goes With a Pizza or Without One',
  'Garlic Bread': 'Garlic Bread Straight From the Stone Oven With Hand-Churned Butter, Coriander and Mountain Garlic',
  'Margherita for One': 'Margherita for One Hungry Traveller Between Two Trains, Ready Before the Whistle Blows',
  'Hand Tossed': 'Hand Tossed the Way Our Grandmothers Did It, Twice Around the Kitchen',
}
const emptySection = 'Pasta and Salad'

/**
 * Makes a reply look incomplete: some empty lists and texts become null, some names are very long, and one section has
 * no items. Real servers send such data too, and the app must cope with them.
 */
function makeIncomplete<Reply>(reply: Reply): Reply {
  let gaps = 0
  return JSON.parse(JSON.stringify(reply), (_name, value) => {
    if (value === '' || (Array.isArray(value) && value.length === 0)) return gaps++ % 2 ? '' : null
    if (value?.sectionName === emptySection && value.items) return { ...value, items: null }
    return typeof value === 'string' ? (longNames[value] ?? value) : value
  })
}

export function makeReplyIncomplete(request: SandboxRequest, reply: unknown): unknown {
  const { params, fields } = request
  const isAboutOutlet = [params.outlet, params.businessId, fields.businessId].some(name =>
    sameId(findOutlet(name)?.id, INCOMPLETE_OUTLET_ID),
  )
  return isAboutOutlet && reply?.constructor === Object ? makeIncomplete(reply) : reply
}
