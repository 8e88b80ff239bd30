import { type ComponentType, memo } from 'react'
import { ErrorBoundary } from '../../../Components/states/ErrorBoundary'
import { BannerCarousel } from './BannerCarousel'
import {
  AnimationRow,
  BannerRow,
  BannersRow,
  ListUploadRow,
  LostCustomerBannerRow,
  NewCustomerBannerRow,
  OffersRow,
  PacksBannerRow,
  PlainBannerRow,
  UprightBannersRow,
  VideoRow,
} from './BannerRows'
import { BlogRow } from './BlogCard'
import { BogoItemsWidget } from './BogoItemsWidget'
import { BrandOrderNowCard } from './BrandOrderNowCard'
import type { FeedRowProps } from './FeedRowParts'
import { InfoTilesRow } from './InfoTileCard'
import {
  FavouriteItemsRow,
  FeaturedItemsRow,
  FestiveItemsRow,
  ItemColumnRow,
  NewItemsRow,
  PopularItemsRow,
  SectionItemsRow,
} from './ItemRows'
import { MenuSectionStripWidget } from './MenuSectionStripWidget'
import { NearbyOutletsRow } from './NearbyStoreChip'
import { NearestOutletBanner } from './NearestOutletBanner'
import { OwnPacksRow } from './OwnPacksRow'
import { QuoteFooter } from './QuoteFooter'
import { ReferralRow } from './ReferEarnCard'
import { CollectionTilesRow, FestiveSectionsRow, SectionTilesRow } from './SectionTilesRow'
import { StoreReviewsCard } from './StoreReviewsCard'
import { StoriesRow } from './StoryCard'

/** The component for each kind of row; null if the row is rendered elsewhere or not at all. Numbers don't match. */
const rowKinds = new Map<unknown, ComponentType<FeedRowProps> | null>([
  ['1', PlainBannerRow],
  ['2', BannerRow],
  ['3', BannersRow],
  ['4', SectionTilesRow],
  ['5', PopularItemsRow],
  ['6', null], // The header of the screen
  ['8', BannerCarousel],
  ['9', null],
  ['10', NearbyOutletsRow],
  ['11', null],
  ['12', ListUploadRow],
  ['13', InfoTilesRow],
  ['16', NewItemsRow],
  ['17', FeaturedItemsRow],
  ['18', BannerRow],
  ['22', BannerRow],
  ['24', FestiveItemsRow],
  ['26', ReferralRow],
  ['28', null], // The title above the reservations
  ['33', StoreReviewsCard],
  ['34', BlogRow],
  ['35', OffersRow],
  ['36', ItemColumnRow],
  ['43', BrandOrderNowCard],
  ['44', BannerRow],
  ['46', NewCustomerBannerRow],
  ['47', MenuSectionStripWidget],
  ['48', LostCustomerBannerRow],
  ['49', StoriesRow],
  ['50', VideoRow],
  ['51', UprightBannersRow],
  ['53', AnimationRow],
  ['54', FestiveSectionsRow],
  ['55', BogoItemsWidget],
  ['56', NearestOutletBanner],
  ['57', FavouriteItemsRow],
  ['59', QuoteFooter],
  ['64', BannerRow],
  ['65', CollectionTilesRow],
  ['67', OwnPacksRow],
  ['68', PacksBannerRow],
  ['69', SectionItemsRow],
])

export const FeedRowView = memo(function FeedRowView({ row }: FeedRowProps) {
  const Row = rowKinds.get(row.action_type)
  if (__DEV__ && Row === undefined) console.debug('FeedRowView does not render this kind of row:', row.action_type)
  return Row ? (
    <ErrorBoundary place={`Feed row of kind ${row.action_type}`}>
      <Row row={row} />
    </ErrorBoundary>
  ) : null
})
