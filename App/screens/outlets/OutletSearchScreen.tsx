import type { ScreenProps } from '../../core/routes'
import { OutletSearchPage } from './OutletSearchPage'
import { useOutletSearch } from './useOutletSearch'

/** Searches outlets by name, locality or city. */
export function OutletSearchScreen({ route }: ScreenProps<'OutletSearchScreen'>) {
  const { storesList, source } = route.params ?? {}
  return <OutletSearchPage search={useOutletSearch(storesList)} list="search" goToExplore={Boolean(source)} />
}
