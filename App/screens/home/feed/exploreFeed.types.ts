import type { ReservationRecord } from '../../../records/dineIn'
import type { FeedRow } from '../../../records/feed'
import type { OrderRecord } from '../../../records/order'
import type { Loose } from '../../../records/readers'
import type { FeedFacts } from './feedFacts'

export type ExploreFeedProps = Omit<FeedFacts, 'playScrollHint'> & {
  /** If empty, only a plain header is rendered. */
  rows: FeedRow[]
  onRefresh: () => void

  /** Empty until the customer has chosen one */
  orderType: Loose
  isOrderTypeSheetWanted: boolean
  /** Opens the sheet for choosing a table. */
  checkDineInOptions: () => void

  /** Set if the personal data could not be loaded. */
  retryPersonalData?: () => void
  runningOrders: OrderRecord[]
  reservations: ReservationRecord[]
  reservationTitleRow: FeedRow | null
  /** The last order on the in-app page can be repeated, and isn't one of the running orders. */
  canReorder: boolean
}
