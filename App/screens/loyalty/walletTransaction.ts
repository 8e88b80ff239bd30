import { isOn, type Loose, wholeNumber } from '../../records/readers'
import type { WalletTxnRecord } from '../../records/reward'
import { Colors } from '../../theme/Colors'

const CREDIT = 1
const SPEND = 2

/** Empty entries are none. */
export const hasAmount = ({ amount }: WalletTxnRecord) => Boolean(amount)

const isNamed = (orderId: Loose) => Boolean(orderId) && String(orderId) !== '0'
const isSpendWith = ({ txn_type, status }: WalletTxnRecord, wanted: number) =>
  wholeNumber(txn_type) === SPEND && status != null && status !== '' && Number(status) === wanted

/** Coins on a cart, which can still come back */
export const isPending = (movement: WalletTxnRecord) => isSpendWith(movement, 0)

export const canRemove = (movement: WalletTxnRecord) => isPending(movement) && Boolean(movement.orderId)
export const leadsToOrder = (movement: WalletTxnRecord) =>
  isNamed(movement.orderId) && (wholeNumber(movement.txn_type) === CREDIT || isSpendWith(movement, 1))

/** What stands above a movement's name */
export function transactionReference({ orderId, is_purchase, coupon_id }: WalletTxnRecord): string {
  if (isNamed(orderId)) return `Order #${orderId}`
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
