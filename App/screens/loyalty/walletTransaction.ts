import { isOn, type Loose, wholeNumber } from '../../records/readers'
import type { WalletTxnRecord } from '../../records/reward'
import { orderNumber } from '../../services/orders/orderNumber'
import { Colors } from '../../theme/Colors'

const CREDIT = 1
const SPEND = 2

/** The server also sends empty entries. */
export const hasAmount = ({ amount }: WalletTxnRecord) => Boolean(amount)

const isOrderId = (orderId: Loose) => Boolean(orderId) && String(orderId) !== '0'
const isSpendWith = ({ txn_type, status }: WalletTxnRecord, expectedStatus: number) =>
  wholeNumber(txn_type) === SPEND && status != null && status !== '' && Number(status) === expectedStatus

/** Coins on an order that isn't placed yet can be taken back. */
export const isPending = (transaction: WalletTxnRecord) => isSpendWith(transaction, 0)

export const canRemove = (transaction: WalletTxnRecord) => isPending(transaction) && Boolean(transaction.orderId)
export const leadsToOrder = (transaction: WalletTxnRecord) =>
  isOrderId(transaction.orderId) && (wholeNumber(transaction.txn_type) === CREDIT || isSpendWith(transaction, 1))

export function transactionReference({ orderId, is_purchase, coupon_id }: WalletTxnRecord): string {
  if (isOrderId(orderId)) return orderNumber(orderId, 'Order')
  return isOn(is_purchase) && coupon_id ? `Coupon: ${coupon_id}` : ''
}

export const transactionAmount = ({ txn_type, amount }: WalletTxnRecord) =>
  `${wholeNumber(txn_type) === CREDIT ? '+' : '-'} ${amount}`

export function transactionColor({ txn_type, remarks }: WalletTxnRecord): string {
  if (wholeNumber(txn_type) === CREDIT) return Colors.green_new
  if (wholeNumber(txn_type) === SPEND) return Colors.red1
  return remarks?.toLowerCase() === 'expired' ? Colors.text_color_grey : Colors.blackText
}

export const transactionDate = ({ createdAt }: WalletTxnRecord) => (createdAt ?? '').replaceAll('/', ' ')
