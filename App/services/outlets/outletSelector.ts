import { cityBasedOutletSelectionFlow } from '../../config/flags'
import { Screens } from '../../config/Screens'
import { NavigationService } from '../../core/NavigationService'
import type { Routes } from '../../core/routes'

/** The page on which customers choose an outlet: city by city, or from one list. */
export const outletSelector = cityBasedOutletSelectionFlow
  ? Screens.StoreSelectorScreenNew
  : Screens.StoreSelectorScreenV2

/** For another outlet than the present one: one step back leads to where the customer was. */
export const openOutletSelector = (parameters?: Routes['StoreSelectorScreenNew']) =>
  NavigationService.navigate(outletSelector, { source: 'home', changestore: 'Explore', ...parameters })

/** For the first outlet: without one there is nothing to go back to. */
export const startAtOutletSelector = (parameters?: Routes['StoreSelectorScreenNew']) =>
  NavigationService.navigateAndReset(outletSelector, { source: 'app start', disableBackpress: true, ...parameters })
