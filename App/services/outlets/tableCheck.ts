import { ORDER_TYPES } from '../../config/brand'
import { UPDATE_TABLE_NO } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import type { TableData, TableVerifyReply } from '../../records/dineIn'
import { sameId } from '../../records/readers'
import { GET_VERIFY_TABLE_API } from '../api/ApiUrls'
import { fetchReply } from '../api/fetchReply'
import { extractPath } from '../links/deepLinkRouter'
import { getOrderType, getTableData, getUserLocation, saveTableData } from '../storage/storageHelpers'
import { DAY_MS, HOUR_MS, MINUTE_MS, parseServerTime } from '../texts/dateHelpers'
import { isOutletOpen } from './openingHours'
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

/** Clears the table. Listeners to the app state read the stored one, so it is cleared first. */
export async function clearTable() {
  await saveTableData({})
  dispatchAction({ type: UPDATE_TABLE_NO, updateTableNo: '' })
}

/** How long guests stay at most, if the outlet doesn't close */
const LONGEST_MEAL_MS = 6 * HOUR_MS

/**
 * Returns true if the outlet has closed since the guest sat down. The server sends only the next closing time, and the
 * outlet's record can be some days old, so assume the same hour for each day.
 */
function isTableOver({ timestamp }: TableData): boolean {
  const now = Date.now()
  const outlet = getAppState().currentStoreData || {}
  const closing = parseServerTime(outlet.closing_time).getTime()
  const lastClosing = closing + Math.floor((now - closing) / DAY_MS) * DAY_MS
  // An outlet that is open day and night "closes" at 23:59.
  const staysOpen = Number.isNaN(lastClosing) || isOutletOpen(outlet, new Date(lastClosing + MINUTE_MS))
  return timestamp !== undefined && timestamp < (staysOpen ? now - LONGEST_MEAL_MS : lastClosing)
}

/** Returns the guest's table. The record is empty if there is none, or if the guest has left it since. */
export async function readTable(): Promise<TableData> {
  const table = await getTableData()
  return table && !isTableOver(table) ? table : {}
}

/** Clears a table that the guest has left, and the order type if it was dine-in. */
export async function clearEndedTable() {
  const table = await getTableData()
  if (!table || !isTableOver(table)) return
  await clearTable()
  const orderType = await getOrderType()
  if (sameId(orderType, ORDER_TYPES.DINEIN)) await chooseOrderType('')
}
