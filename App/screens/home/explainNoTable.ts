import { ORDER_TYPES } from '../../config/brand'
import { showDialog } from '../../platform/dialogs'
import { sameId } from '../../records/readers'
import { NO_TABLE, readTable } from '../../services/outlets/tableCheck'
import { getOrderType } from '../../services/storage/storageHelpers'

/** Not a toast: guests who miss it would order food to take away, or to the table that they have left. */
export async function explainNoTable(reason?: string) {
  const { tableNumber } = await readTable()
  const orderType = await getOrderType()
  const hasTable = sameId(orderType, ORDER_TYPES.DINEIN) && Boolean(tableNumber) && !sameId(tableNumber, NO_TABLE)
  const title = hasTable ? `Your table is still ${tableNumber}` : 'You have no table yet'
  showDialog(title, reason || 'We couldn’t check it. Please scan its code again.', [{ text: 'OK' }])
}
