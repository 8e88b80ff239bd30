import { StyleSheet, View } from 'react-native'
import { AppText } from '../../../Components/AppText'
import { Icon } from '../../../Components/Icon'
import { PressableOpacity } from '../../../Components/PressableOpacity'
import { FONT_STYLE } from '../../../config/brand'
import type { StoreData } from '../../../records/outlet'
import { switchStore } from '../../../services/outlets/switchStore'
import { useDebounce } from '../../../services/timing/useDebounce'
import { Colors } from '../../../theme/Colors'
import { Helpers } from '../../../theme/Helpers'
import { entriesOf } from './feedLayout'
import { type FeedRowProps, RowTitle, Strip } from './FeedRowParts'

/** Shows outlets that have opened recently. */
export function NearbyOutletsRow({ row }: FeedRowProps) {
  const outlets = entriesOf(row.new_launch)
  if (outlets.length === 0) return null
  return (
    <View>
      <RowTitle row={row} />
      <Strip>
        {outlets.map(outlet => (
          <NearbyStoreChip key={String(outlet.id)} item={outlet} />
        ))}
      </Strip>
    </View>
  )
}

/** Shows an outlet nearby. A press starts a new order there; at the current outlet, it keeps a filled cart. */
export function NearbyStoreChip({ item }: { item: StoreData }) {
  const { debounce } = useDebounce()
  const choose = () => switchStore(item, { addToFavourites: false, goToExplore: false, delay: 0 })
  return (
    <PressableOpacity onPress={() => debounce(choose)} style={[Helpers.elevatedCard, styles.chip]}>
      <View>
        <AppText style={styles.locality}>{item.locality}</AppText>
        <AppText style={styles.city}>{item.city}</AppText>
      </View>
      <Icon name="chevron-right" size={16} color={Colors.grey3} />
    </PressableOpacity>
  )
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 15,
    paddingVertical: 10,
    borderRadius: 12,
    backgroundColor: Colors.white,
  },
  locality: { fontFamily: FONT_STYLE.INTER_BOLD, fontSize: 14 },
  city: { fontSize: 12, color: Colors.gray_text },
})
