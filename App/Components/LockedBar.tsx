import { lockText, lockTitle, type OrderLock } from '../services/payments/orderLock'
import { BottomFilledButton } from './buttons/BottomFilledButton'

/** Replaces the pay button while the order is being placed or its payment checked. */
export const LockedBar = ({ lock, note = '' }: { lock: OrderLock; note?: string }) => (
  <BottomFilledButton note={`${lockText(lock)} ${note}`.trim()} text={lockTitle(lock)} showProgress />
)
