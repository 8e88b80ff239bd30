import type { ScreenProps } from '../../../core/routes'
import { OutletsOfPlacePage } from '../OutletsOfPlacePage'
import { placeAround } from '../useOutletsOfPlace'

/** Lists the outlets near the position that was confirmed on the map. */
export function StoreSelectorMapScreen({ route }: ScreenProps<'StoreSelectorMapScreen'>) {
  const { curLatitude, curLongitude } = route.params ?? {}
  const place = { ...placeAround(curLatitude, curLongitude), source: 'home' }
  return <OutletsOfPlacePage isNamed place={place} title="Outlets Near You" />
}
