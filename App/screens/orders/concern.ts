import { BusinessData } from '../../config/brand'
import { getAppState } from '../../core/AppContext'
import type { ConcernRecord, OrderSummary } from '../../records/order'
import type { StoreData } from '../../records/outlet'
import { type Loose, type ServerReply, sameId } from '../../records/readers'
import { GET_CONCERN_TYPE_API, GET_RAISE_CONCERN_API } from '../../services/api/ApiUrls'
import { fetchReply, toFormData } from '../../services/api/fetchReply'
import { getUserData } from '../../services/storage/storageHelpers'
import { isValidVal } from '../../services/texts/commonUtils'
import { fetchPastOrders } from './pastOrders'

export type ConcernType = { id: Loose; name?: string }

/** The ids of the types that need details */
export const ABOUT = { ORDER: '1', OUTLET: '2', OTHER: '3' }

export type ConcernForm = {
  type?: ConcernType
  order?: OrderSummary
  outlet?: StoreData
  outletComments: string
  comments: string
}

const isAbout = ({ type }: ConcernForm, typeId: string) => sameId(type?.id, typeId)

export function isComplete(form: ConcernForm): boolean {
  if (!form.type) return false
  if (isAbout(form, ABOUT.ORDER)) return form.order !== undefined
  if (isAbout(form, ABOUT.OUTLET)) return form.outlet !== undefined
  return !isAbout(form, ABOUT.OTHER) || form.comments.trim() !== ''
}

export function concernRecord(form: ConcernForm): ConcernRecord {
  const { type, order, outlet, outletComments, comments } = form
  const concernType = String(type?.id ?? '')
  if (isAbout(form, ABOUT.OUTLET) && outlet) {
    const outletText = `${outlet.name ?? ''}(${[outlet.locality, outlet.city].filter(isValidVal).join(',')}),${outlet.id}`
    return { concernType, concern_details: outletComments ? `${outletText}\n\n${outletComments}` : outletText }
  }
  return { concernType, concern_details: isAbout(form, ABOUT.OTHER) ? comments : String(order?.id ?? '') }
}

function supportOutlet(form: ConcernForm): Loose {
  if (isAbout(form, ABOUT.ORDER)) return form.order?.businessId
  if (isAbout(form, ABOUT.OUTLET)) return form.outlet?.id
  const { currentStoreData: outlet } = getAppState()
  return outlet ? outlet.id : ''
}

export async function loadConcernTypes(): Promise<ConcernType[] | undefined> {
  const user = await getUserData()
  const reply = await fetchReply<{ concern_types?: ConcernType[] }>(GET_CONCERN_TYPE_API(user?.contactMappingId))
  return reply && (reply.concern_types ?? [])
}

/** Returns the latest orders at all outlets of the brand. The support can't do anything with an order without an id. */
export async function loadRecentOrders(): Promise<OrderSummary[] | undefined> {
  const orders = await fetchPastOrders(BusinessData.PARENT_ID, 1)
  return orders?.filter(({ id }) => isValidVal(id))
}

export async function sendConcern(form: ConcernForm): Promise<ServerReply | undefined> {
  const user = await getUserData()
  return fetchReply<ServerReply>(
    GET_RAISE_CONCERN_API(user?.contactMappingId, supportOutlet(form)),
    toFormData(concernRecord(form)),
  )
}
