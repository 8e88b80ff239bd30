import { Screens } from '../../config/Screens'
import { getAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import type { Routes } from '../../core/routes'
import { showToast } from '../../platform/toasts'
import { isTwoForOne, type MenuItem, type MenuSection, type SubSection } from '../../records/menu'
import { browsesByCategory } from '../../records/outlet'
import type { Loose } from '../../records/readers'
import { isValidVal } from '../texts/commonUtils'
import { getSectionById, getWizardListV2 } from './menuFeedUtils'
import { openMenu } from './openMenu'

/** The section's id, or its slug if only the server can find it. */
export type SectionTarget = {
  sectionId?: Loose
  slug?: Loose
  sectionName?: string
  viewType?: Loose
  /** The item to show first. */
  subSection?: SubSection | SubSection[] | null
  /** Shows large images and struck prices. Only `ExploreMenuSectionsScreen` can do that. */
  isPriceSlashView?: boolean
}

/** Opens a section of the menu on the screen that the current outlet uses, or the wizard of a two-for-one section. */
export function openMenuSection({ isPriceSlashView = false, subSection = null, ...target }: SectionTarget) {
  const { currentStoreData: outlet, menuFeedResponse } = getAppState()
  const { sectionId = null, slug = null, sectionName = '', viewType = null } = target
  // A "View all" button without a section opens the menu.
  if (!isValidVal(sectionId) && !isValidVal(slug)) return openMenu()
  const section = { comingfrom: 'menusection', sectionId, slug, apiDriven: slug !== null, sectionName, viewType }

  if (!isPriceSlashView) {
    if (outlet && browsesByCategory(outlet)) return NavigationService.navigate(Screens.MenuCategoryList, section)
    // Banners have a `viewType` of their own, so the menu's section decides.
    const [menuSection = target] = getSectionById(sectionId, menuFeedResponse)
    if (sectionId !== null && isTwoForOne(menuSection)) return openSectionBogoWizard(sectionId)
  }
  NavigationService.navigate(Screens.ExploreMenuSectionsScreen, { ...section, subSection, isPriceSlashView })
}

const stepsOf = (item: MenuItem) => item.variants?.[0]?.wizardSteps ?? item.wizardSteps

/**
 * Opens the wizard with the first item of a two-for-one section that has steps. `showsEmptyToast` tells the customer if
 * there is none.
 */
export function openSectionBogoWizard(sectionId: Loose, { showsEmptyToast = true } = {}) {
  const { menuFeedResponse: menu } = getAppState()
  // The section's screen loads the menu, or shows that it failed.
  if (!menu) return NavigationService.navigate(Screens.ExploreMenuSectionsScreen, { sectionId })
  const sections = getSectionById(sectionId, menu)
  const item = sections[0]?.items?.find(entry => stepsOf(entry)?.length)
  if (item) openBogoWizard(item, sections)
  else if (showsEmptyToast || sections.length === 0) showToast('Out of Stock')
}

type WizardCallbacks = Pick<
  Routes['MenuToppingsWizardBogoSheetScreen'],
  'onWizardBogoSheetAddClickCallback' | 'callSuggestionsApi'
>

/** Opens the wizard with a two-for-one item. The customer can switch to another item of the first section. */
export function openBogoWizard(menuItem: MenuItem, sectionData: MenuSection[], callbacks?: WizardCallbacks) {
  const toppingsData = getWizardListV2(stepsOf(menuItem), getAppState().toppingList)
  if (!toppingsData) return showToast('Out of Stock')
  NavigationService.navigate(Screens.MenuToppingsWizardBogoSheetScreen, {
    toppingsData,
    menuItem,
    sectionData,
    ...callbacks,
  })
}
