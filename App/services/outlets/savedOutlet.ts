import { UPDATE_CURRENT_STORE, UPDATE_ORDER_TYPE_LIST } from '../../core/AppActionTypes'
import { dispatchAction } from '../../core/AppContext'
import type { StoreData } from '../../records/outlet'
import { getStoreData } from '../storage/storageHelpers'
import { buildOrderTypeList } from './orderTypes'
import { suppressLocationPrompt } from './suppressLocationPrompt'

/** The outlet of the last time; null when there is none or its text can't be read. */
export async function readSavedOutlet(): Promise<StoreData | null> {
  try {
    return JSON.parse((await getStoreData()) ?? 'null') || null
  } catch {
    return null
  }
}

/**
 * Goes on with the outlet of the last time, cart included; false when there is none. With `offersLocation` the home
 * screen may still offer to look for a nearer one.
 */
export async function restoreSavedOutlet({ offersLocation: allowsLocationPrompt = false } = {}): Promise<boolean> {
  const outlet = await readSavedOutlet()
  if (!outlet) return false
  dispatchAction({ type: UPDATE_CURRENT_STORE, currentStoreData: outlet })
  dispatchAction({ type: UPDATE_ORDER_TYPE_LIST, orderTypeList: buildOrderTypeList(outlet) })
  if (!allowsLocationPrompt) suppressLocationPrompt()
  return true
}
