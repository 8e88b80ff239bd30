import { MenuSearchRow } from '../../../Components/menu/MenuSearchRow'
import { useAppState } from '../../../core/AppContext'

/** The way to the search, as soon as there is an outlet to search at */
export function MenuHeader() {
  const hasOutlet = useAppState(state => Boolean(state.currentStoreData))
  return hasOutlet ? <MenuSearchRow text="Search" /> : null
}
