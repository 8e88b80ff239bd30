import { Screens } from '../../config/Screens'
import { UPDATE_GO_TO_ORDER } from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { browsesByCategory } from '../../records/outlet'

/** Opens the menu: its own screen at outlets that show categories, elsewhere the home screen's tab. */
export function openMenu() {
  const { currentStoreData: outlet } = getAppState()
  if (outlet && browsesByCategory(outlet))
    return NavigationService.navigate(Screens.MenuSectionTabV2, { origin: 'menu category', showToolbar: true })
  dispatchAction({ type: UPDATE_GO_TO_ORDER, goToOrder: true })
}
