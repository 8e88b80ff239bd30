import { MenuSearchRow } from '../../../Components/menu/MenuSearchRow'
import { useAppState } from '../../../core/AppContext'

/** Opens the search, if there is an outlet. Nothing shows it yet. */
export function MenuHeader() {
  const hasOutlet = useAppState(state => Boolean(state.currentStoreData))
  return hasOutlet ? <MenuSearchRow text="Search" /> : null
}
