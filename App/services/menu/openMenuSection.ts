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

/** Named by its id or, where the platform has to find it, by its slug. */
export type SectionTarget = {
  sectionId?: Loose
  slug?: Loose
  sectionName?: string
  viewType?: Loose
  /** The item with variants that comes first. */
  subSection?: SubSection | SubSection[] | null
  /** Large pictures and struck prices, which only one of the screens can show. */
  isPriceSlashView?: boolean
}

/** Shows one section of the menu in the way of the current outlet; a two-for-one section starts its wizard. */
export function openMenuSection({ isPriceSlashView = false, subSection = null, ...target }: SectionTarget) {
  const { currentStoreData: outlet, menuFeedResponse } = getAppState()
  const { sectionId = null, slug = null, sectionName = '', viewType = null } = target
  // "View all" of a row that names none
  if (!isValidVal(sectionId) && !isValidVal(slug)) return openMenu()
  const section = { comingfrom: 'menusection', sectionId, slug, apiDriven: slug !== null, sectionName, viewType }

  if (!isPriceSlashView) {
    if (outlet && browsesByCategory(outlet)) return NavigationService.navigate(Screens.MenuCategoryList, section)
    // Banners have a `viewType` of their own, so the menu's word on the section counts.
    const [menuSection = target] = getSectionById(sectionId, menuFeedResponse)
    if (sectionId !== null && isTwoForOne(menuSection)) return openSectionBogoWizard(sectionId)
  }
  NavigationService.navigate(Screens.ExploreMenuSectionsScreen, { ...section, subSection, isPriceSlashView })
}

const stepsOf = (item: MenuItem) => item.variants?.[0]?.wizardSteps ?? item.wizardSteps

/** Starts the wizard on the first item of a two-for-one section that can be put together. An empty one can be passed over in silence. */
export function openSectionBogoWizard(sectionId: Loose, { showsEmptyToast = true } = {}) {
  const { menuFeedResponse: menu } = getAppState()
  // The page of the section fetches the menu, or says that it can't be had.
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

/** Starts the wizard on one two-for-one item; the first section's other items can be chosen there instead. */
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
