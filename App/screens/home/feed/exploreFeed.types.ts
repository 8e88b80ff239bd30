import type { ReservationRecord } from '../../../records/dineIn'
import type { FeedRow } from '../../../records/feed'
import type { OrderRecord } from '../../../records/order'
import type { Loose } from '../../../records/readers'
import type { FeedFacts } from './feedFacts'

/** What the Explore tab hands to its feed. */
export type ExploreFeedProps = Omit<FeedFacts, 'playScrollHint'> & {
  /** In the order of the feed; without any there is no list to draw. */
  rows: FeedRow[]
  /** Placeholders cover the feed, and the cart bar stays away. */
  isLoading: boolean
  onRefresh: () => void

  /** The order type as this tab has settled it; none while the customer has yet to choose. */
  orderType: Loose
  isOrderTypeSheetWanted: boolean
  /** Opens the choice of a table. */
  checkDineInOptions: () => void

  runningOrders: OrderRecord[]
  reservations: ReservationRecord[]
  reservationTitleRow: FeedRow | null
  /** The last order on the in-app page can be had again, and is not one of the running ones. */
  canReorder: boolean
}
