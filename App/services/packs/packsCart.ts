import { UPDATE_ADDED_PACKS } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import { showFailure } from '../../platform/toasts'
import type { AddedPack, PackCartLine, PackOption, PackRecord, PacksCartReply } from '../../records/pack'
import { isOn, type Loose, type ServerReply, sameId } from '../../records/readers'
import { ADD_PACKS_TO_CART_API, DELETE_PACK_FROM_CART_API, VUZEZU_LOCKER_CART_API } from '../api/ApiUrls'
import { isValidReply } from '../api/fetchReply'
import { createQueue, stillCurrent } from '../api/replyGuards'
import { CHECKING_TEXT, findPacksLock } from '../payments/orderLock'
import { getUserData, saveAddedPacks } from '../storage/storageHelpers'
import { isValidVal } from '../texts/commonUtils'
import { postPacksRequest } from './postPacksRequest'

/** One request after the other, so that nothing is bought twice and no reply overwrites a later one. */
const queuePacksChange = createQueue()

/**
 * True if a reply was lost, perhaps before a restart: the cart may then have a pack that the device doesn't know of,
 * and is loaded before one is added.
 */
let isInDoubt = true

function storeAddedPacks(addedPacks: AddedPack[]) {
  dispatchAction({ type: UPDATE_ADDED_PACKS, addedPacks })
  void saveAddedPacks(addedPacks)
}

async function readCart(): Promise<PacksCartReply | undefined> {
  const isCurrent = stillCurrent()
  const reply = await postPacksRequest<PacksCartReply>(VUZEZU_LOCKER_CART_API())
  if (!isOn(reply?.status) || !isCurrent()) return undefined
  const lines = reply?.itemDetails ?? []
  storeAddedPacks(lines.map(({ parentId: id, packId, total: price, mapId }) => ({ id, packId, price, mapId })))
  return reply
}

/** Loads the packs cart. Returns undefined if that failed. */
export async function readPacksCart(): Promise<PacksCartReply | undefined> {
  let reply: PacksCartReply | undefined
  await queuePacksChange(async () => {
    reply = await readCart()
    if (reply) isInDoubt = false
  })
  return reply
}

const isInCart = ({ id }: PackOption) => getAppState().addedPacks.some(({ packId }) => sameId(packId, id))

/**
 * If a connection breaks, browsers repeat the request, and the server adds a second pack. One press buys one pack, so
 * this removes the others.
 */
async function removeDuplicates({ id }: PackOption, previous: AddedPack[]): Promise<boolean> {
  const cart = await readCart()
  const isNew = ({ packId, mapId }: PackCartLine) =>
    sameId(packId, id) && !previous.some(added => sameId(added.mapId, mapId))
  const [, ...repeats] = cart?.itemDetails?.filter(isNew) ?? []
  for (const line of repeats) await requestRemoval(line)
  if (repeats.length) await readCart()
  return cart !== undefined
}

/** Adds a pack to the packs cart. The customer is told if that fails. */
export async function addPackToCart(pack: PackRecord, option: PackOption, lockerId?: Loose): Promise<boolean> {
  let isAdded = false
  await queuePacksChange(async () => {
    const lock = await findPacksLock()
    if (lock) return showFailure(CHECKING_TEXT)
    const isCurrent = stillCurrent()
    const previous = getAppState().addedPacks
    if (isInDoubt) {
      const isRead = await removeDuplicates(option, previous)
      if (!isRead) return showFailure()
      isAdded = isInCart(option)
    }
    if (isAdded) return
    const user = await getUserData()
    const reply = await postPacksRequest<ServerReply & { packOrderId?: Loose }>(ADD_PACKS_TO_CART_API(), {
      lockerId: isValidVal(lockerId) ? lockerId : isValidVal(option.lockerId) ? option.lockerId : '',
      packId: option.id,
      mobileNo: user?.phone,
    })
    if (!isCurrent()) return
    isInDoubt = !isValidReply(reply)
    if (isOn(reply?.status)) {
      const added = { id: pack.id, packId: option.id, price: option.total, mapId: reply?.packOrderId ?? '' }
      storeAddedPacks([...previous, added])
    }
    if (isOn(reply?.status) || isInDoubt) await removeDuplicates(option, previous)
    isAdded = isOn(reply?.status) || isInCart(option)
    if (!isAdded) showFailure(reply?.msg)
  })
  return isAdded
}

const requestRemoval = ({ packId, mapId }: Pick<PackCartLine, 'packId' | 'mapId'>) =>
  postPacksRequest<ServerReply>(DELETE_PACK_FROM_CART_API(), { action: '', packId, packOrderId: mapId })

/** Removes a pack from the packs cart. The customer is told if that fails. */
export async function removePackFromCart({ packId, mapId }: Pick<PackCartLine, 'packId' | 'mapId'>): Promise<boolean> {
  let isRemoved = false
  await queuePacksChange(async () => {
    const lock = await findPacksLock()
    if (lock) return showFailure(CHECKING_TEXT)
    const isCurrent = stillCurrent()
    const reply = await requestRemoval({ packId, mapId })
    if (!isCurrent()) return
    if (isOn(reply?.status)) {
      storeAddedPacks(getAppState().addedPacks.filter(added => !sameId(added.mapId, mapId)))
      isRemoved = true
      return
    }
    // The pack is gone if only the reply was lost, or if it was removed on another phone.
    const cart = await readCart()
    isRemoved = cart !== undefined && !cart.itemDetails?.some(line => sameId(line.mapId, mapId))
    if (!isRemoved && isCurrent()) showFailure(reply?.msg)
  })
  return isRemoved
}
