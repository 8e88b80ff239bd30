import { View } from 'react-native'
import { PackList } from '../../../Components/packs/PackList'
import { useAppState } from '../../../core/AppContext'
import { isOn } from '../../../records/readers'
import { type FeedRowProps, RowTitle } from './FeedRowParts'

/** Shows the customer's active packs. */
export function OwnPacksRow({ row }: FeedRowProps) {
  const sellsPacks = useAppState(({ currentStoreData: outlet }) => isOn((outlet || {}).package_locker))
  const packs = useAppState(state => state.purchasedPacksResponse.itemDetails)
  if (!sellsPacks || !packs?.length) return null
  return (
    <View>
      <RowTitle row={row} />
      <PackList source="feed" packsData={packs} />
    </View>
  )
}
