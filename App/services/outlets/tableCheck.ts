import { ORDER_TYPES } from '../../config/brand'
import { UPDATE_TABLE_NO } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import type { TableData, TableVerifyReply } from '../../records/dineIn'
import { GET_VERIFY_TABLE_API } from '../api/ApiUrls'
import { fetchReply } from '../api/fetchReply'
import { extractPath } from '../links/deepLinkRouter'
import { getUserLocation, saveTableData } from '../storage/storageHelpers'
import { chooseOrderType } from './orderTypes'

/** The `tableNumber` of a guest who eats in without naming a table */
export const NO_TABLE = '-1'

/**
 * Returns the table's id from its QR code: the last of exactly three parts of the path. The server checks the outlet.
 */
export function tableIdFromQr(text: string): string | null {
  try {
    const parts = extractPath(text).split('/')
    return parts.length === 3 && parts.every(Boolean) ? decodeURIComponent(parts[2]!) : null
  } catch {
    return null
  }
}

/** Verifies a scanned table, with the phone's position. Returns undefined if there was no reply. */
export async function checkTableById(tableId: string): Promise<TableVerifyReply | undefined> {
  const { latitude = '', longitude = '' } = (await getUserLocation()) ?? {}
  return verifyTable(encodeURIComponent(tableId), String(latitude), String(longitude), '')
}

/** Verifies a table by its typed number. Returns undefined if there was no reply. */
export const checkTableByName = (name: string) => verifyTable('', '', '', encodeURIComponent(name))

function verifyTable(tableId: string, latitude: string, longitude: string, name: string) {
  const { currentStoreData: outlet } = getAppState()
  const url = GET_VERIFY_TABLE_API(outlet ? outlet.id : '', tableId, latitude, longitude, name)
  return fetchReply<TableVerifyReply>(url)
}

/**
 * Stores the table and changes the order type to dine-in. Listeners to the order type read the table, so it is stored
 * first.
 */
export async function storeTable(table: Omit<TableData, 'timestamp'>) {
  await saveTableData({ ...table, timestamp: Date.now() })
  dispatchAction({ type: UPDATE_TABLE_NO, updateTableNo: table.tableNumber ?? '' })
  await chooseOrderType(ORDER_TYPES.DINEIN)
}
