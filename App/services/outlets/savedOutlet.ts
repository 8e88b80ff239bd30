import { UPDATE_CURRENT_STORE, UPDATE_ORDER_TYPE_LIST } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import type { StoreData } from '../../records/outlet'
import { getStoreData } from '../storage/storageHelpers'
import { updateClosedMark } from './openingHours'
import { buildOrderTypeList } from './orderTypes'
import { suppressLocationPrompt } from './suppressLocationPrompt'

/** Returns the outlet of the last session with its present `outlet_closed`, or null if none can be read. */
export async function readSavedOutlet(): Promise<StoreData | null> {
  try {
    const outlet = JSON.parse((await getStoreData()) ?? 'null') as StoreData | null
    return outlet ? updateClosedMark(outlet) : null
  } catch {
    return null
  }
}

/**
 * Restores the outlet of the last session. Returns false if there is none. With `offersLocation` the home screen may
 * still offer to look for a nearer one.
 */
export async function restoreSavedOutlet({ offersLocation = false } = {}): Promise<boolean> {
  const outlet = await readSavedOutlet()
  if (!outlet) return false
  dispatchAction({ type: UPDATE_CURRENT_STORE, currentStoreData: outlet })
  dispatchAction({ type: UPDATE_ORDER_TYPE_LIST, orderTypeList: buildOrderTypeList(outlet) })
  if (!offersLocation) suppressLocationPrompt()
  return true
}
