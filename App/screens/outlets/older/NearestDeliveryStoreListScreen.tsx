import type { ScreenProps } from '../../../core/routes'
import { OutletsOfPlacePage } from '../OutletsOfPlacePage'

/** Lists the outlets that the previous screen has found. */
export function NearestDeliveryStoreListScreen({ route }: ScreenProps<'NearestDeliveryStoreListScreen'>) {
  const { storesList: outletList, source } = route.params ?? {}
  return (
    <OutletsOfPlacePage isNamed place={{ isCurrentLocationFlow: true, outletList, source }} title="Outlets near by" />
  )
}
