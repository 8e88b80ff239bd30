import type { Loose } from '../../records/readers'
import { isValidVal } from '../texts/commonUtils'

/** "Order #7", or "#7" without a label. Only the label if the server has sent no id. */
export const orderNumber = (id: Loose, label = ''): string =>
  [label, isValidVal(id) && `#${id}`].filter(Boolean).join(' ')
