import { cityBasedOutletSelectionFlow } from '../../config/flags'
import { Screens } from '../../config/Screens'
import { NavigationService } from '../../core/NavigationService'
import type { Routes } from '../../core/routes'

/** The screen on which customers choose an outlet: by city, or from one list */
export const outletSelector = cityBasedOutletSelectionFlow
  ? Screens.StoreSelectorScreenNew
  : Screens.StoreSelectorScreenV2

/** Opens the selector to change the outlet. Back returns to the previous screen. */
export const openOutletSelector = (parameters?: Routes['StoreSelectorScreenNew']) =>
  NavigationService.navigate(outletSelector, { source: 'home', changestore: 'Explore', ...parameters })

/** Opens the selector for the first outlet. There is no way back, since the app needs an outlet. */
export const startAtOutletSelector = (parameters?: Routes['StoreSelectorScreenNew']) =>
  NavigationService.navigateAndReset(outletSelector, { source: 'app start', disableBackpress: true, ...parameters })
