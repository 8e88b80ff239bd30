import { sameId } from '../../App/records/readers'
import type { SandboxRequest } from '../shared/request'
import { findOutlet } from './state'

/** This outlet opens soon, and its people are still filling in its records. */
export const INCOMPLETE_OUTLET_ID = '443'

/** Names that nobody has shortened yet */
const longNames: Record<string, string> = {
  'Breads, Sides and Dips': 'Breads, Sides, Dips and Everything Else That Goes With a Pizza or Without One',
  'Garlic Bread': 'Garlic Bread Straight From the Stone Oven With Hand-Churned Butter, Coriander and Mountain Garlic',
  'Margherita for One': 'Margherita for One Hungry Traveller Between Two Trains, Ready Before the Whistle Blows',
  'Hand Tossed': 'Hand Tossed the Way Our Grandmothers Did It, Twice Around the Kitchen',
}
const emptySection = 'Pasta and Salad'

/**
 * An answer as it comes while a record is half filled in: null or an empty text where a list or a text could be, names
 * of any length, a section without dishes. Other platforms send the like of any outlet, so the app has to bear it.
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
