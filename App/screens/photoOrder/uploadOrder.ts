import { ORDER_TYPES } from '../../config/brand'
import { getAppState } from '../../core/AppContext'
import { isOffline } from '../../platform/connection'
import { isBrowser } from '../../platform/phoneOs'
import type { DeliverySlot, TimeSlot } from '../../records/cart'
import type { UploadReply } from '../../records/legacy'
import { isOn, type Loose, type ServerReply } from '../../records/readers'
import { UPLOAD_LIST_ORDER } from '../../services/api/ApiUrls'
import { fetchReply } from '../../services/api/fetchReply'
import { getUserData } from '../../services/storage/storageHelpers'

/** A day and, if it has any, one of its slots; `text` describes the slot to the outlet. */
export type ListSlot = { date: string; slot?: TimeSlot; text: string }

export type ListOrder = { fileName?: string; orderType: number; addressId: Loose; slot?: ListSlot }

export const slotTime = ({ slotName, startDisplayName, endDisplayName }: TimeSlot) =>
  `${slotName} (${startDisplayName} - ${endDisplayName})`
/** Like `slotTime`, but without spaces: the form in the sheet's list */
export const slotEntry = ({ slotName, startDisplayName, endDisplayName }: TimeSlot) =>
  `${slotName}(${startDisplayName}-${endDisplayName})`

/** Selects the first slot of the day. */
export const firstSlotOf = ({ date = '', slots = [] }: DeliverySlot): ListSlot =>
  slots.length ? { date, slot: slots[0], text: slotTime(slots[0]) } : { date, text: 'No Slots available' }

export const offersSlots = ({ slotAvailable = [] }: UploadReply) => slotAvailable.some(({ slots }) => slots?.length)

export function nextStep(upload: UploadReply, { orderType, slot, addressId }: ListOrder) {
  if (orderType !== ORDER_TYPES.DELIVERY) return 'place'
  if (offersSlots(upload) && !slot?.slot) return 'slot'
  return addressId ? 'place' : 'address'
}

export type ListOrderResult = {
  isPlaced: boolean
  /** No reply came, but the order may have reached the outlet. */
  mayHaveArrived?: boolean
  msg?: string
}

export async function placeListOrder({ fileName, orderType, addressId, slot }: ListOrder): Promise<ListOrderResult> {
  const { currentStoreData: outlet } = getAppState()
  const user = await getUserData()
  const encode = encodeURIComponent
  const url = UPLOAD_LIST_ORDER(
    encode(user?.phone ?? ''),
    user?.contactMappingId,
    outlet ? outlet.id : '',
    user?.token,
    encode(fileName ?? ''),
    orderType,
    addressId ?? '',
    slot ? encode(slot.date) : 'null',
    slot ? encode(slot.text) : 'null',
  )
  const wasOffline = isOffline()
  const reply = await fetchReply<ServerReply>(url)
  if (reply) return { isPlaced: reply.status == null ? Boolean(reply.msg) : isOn(reply.status), msg: reply.msg }
  // A browser's connection can also break after the order was sent.
  const hasNotLeft = isOffline() && (wasOffline || !isBrowser)
  return { isPlaced: false, mayHaveArrived: !hasNotLeft }
}
