import type { ScreenProps } from '../../../core/routes'
import { OutletsOfPlacePage } from '../OutletsOfPlacePage'

/** Outlets that whoever opens it has found already. */
export function NearestDeliveryStoreListScreen({ route }: ScreenProps<'NearestDeliveryStoreListScreen'>) {
  const { storesList: outletList, source } = route.params ?? {}
  return (
    <OutletsOfPlacePage isNamed place={{ isCurrentLocationFlow: true, outletList, source }} title="Outlets near by" />
  )
}
