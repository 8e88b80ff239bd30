import { Screens } from '../../../config/Screens'
import { NavigationService } from '../../../core/NavigationService'
import type { ScreenProps } from '../../../core/routes'
import type { StoreData } from '../../../records/outlet'
import { sameId } from '../../../records/readers'
import { useFavouriteOutlets } from '../../../services/outlets/favouriteOutlets'
import { switchStore } from '../../../services/outlets/switchStore'
import { OutletCard } from '../OutletCard'
import { OutletSelectorPage } from '../OutletSelectorPage'
import { useOutletPick } from '../useOutletPick'
import { useOutletSelector } from '../useOutletSelector'
import { useAllOutlets } from './useAllOutlets'

/** The outlet selector for brands whose outlets fit into one list */
export function StoreSelectorScreenV2({ route, navigation }: ScreenProps<'StoreSelectorScreenV2'>) {
  const source = route.params?.source
  const selector = useOutletSelector(route.params, navigation.isFocused)
  const favouriteIds = useFavouriteOutlets().map(({ id }) => id)
  const isFavourite = (outlet: StoreData) => favouriteIds.some(id => sameId(id, outlet.id))

  const choose = (outlet: StoreData) =>
    switchStore(outlet, { ifCurrent: source === 'home' ? 'goBack' : undefined, goToExplore: Boolean(source) })
  const { outlets, addresses, ...loadState } = useAllOutlets(source, choose)
  const pick = useOutletPick(choose)
  return (
    <OutletSelectorPage
      params={route.params}
      selector={selector}
      loadState={loadState}
      addresses={addresses}
      favourites={outlets.filter(isFavourite).reverse()}
      onFavouritePress={pick}
      onSearchPress={() => NavigationService.navigate(Screens.OutletSearchScreen, { storesList: outlets })}
      rows={outlets}
      rowKey={outlet => String(outlet.id)}
      renderRow={outlet => <OutletCard outlet={outlet} list="all" onPress={pick} />}
    />
  )
}
