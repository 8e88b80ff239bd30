import type { ScreenProps } from '../../core/routes'
import type { LegacyDealsReply } from '../../records/legacy'
import { GET_DEALS_LIST_API } from '../../services/api/ApiUrls'
import { useCurrentArea } from '../../services/storage/areaStore'
import { MerchantProductCard } from './AreaCards'
import { LegacyList, LegacyPage } from './LegacyPage'
import { useLegacyReply } from './useLegacyReply'

export function DealsListScreen({ route: { params } }: ScreenProps<'DealsListScreen'>) {
  const { category = '', title } = params ?? {}
  const area = useCurrentArea()
  const state = useLegacyReply<LegacyDealsReply>(
    area ? GET_DEALS_LIST_API(area.url, encodeURIComponent(category)) : undefined,
  )
  return (
    <LegacyPage title={title} state={state}>
      <LegacyList
        state={state}
        entries={state.reply?.featured}
        empty="No deals found!"
        keyOf={deal => deal.post_id}
        renderEntry={deal => (
          <MerchantProductCard
            fullWidth
            item={{ ...deal, merchant_url: deal.url }}
            assetData={{ asset_type: '7', asset_value: '2', category_url: deal.category_url }}
          />
        )}
      />
    </LegacyPage>
  )
}
