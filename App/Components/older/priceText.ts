import { rupeeSymbol } from '../../config/brand'
import { isAmount, type Loose } from '../../records/readers'

/** Undefined if the server has sent no amount */
export const priceText = (amount: Loose) => (isAmount(amount) ? `${rupeeSymbol}${amount}` : undefined)
