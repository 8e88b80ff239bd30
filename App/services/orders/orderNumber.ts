import type { Loose } from '../../records/readers'
import { isValidVal } from '../texts/commonUtils'

/** For example "Order #7", or "#7" without a label. If the server has sent no id, only the label is left. */
export const orderNumber = (id: Loose, label = ''): string =>
  [label, isValidVal(id) && `#${id}`].filter(Boolean).join(' ')
