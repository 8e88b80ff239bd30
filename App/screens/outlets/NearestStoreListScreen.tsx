import type { ScreenProps } from '../../core/routes'
import { OutletsOfPlacePage } from './OutletsOfPlacePage'
import { outletListTitle } from './useOutletsOfPlace'

/** Lists the outlets of a city or locality. */
export function NearestStoreListScreen({ route }: ScreenProps<'NearestStoreListScreen'>) {
  const place = route.params ?? {}
  return <OutletsOfPlacePage place={place} title={outletListTitle(place)} />
}
