import { menuFeed } from '../../../sandbox/data/menuFeed'
import { outlets } from '../../../sandbox/data/outlets'
import { getAppState, resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { showToast } from '../../platform/toasts'
import { openMenu } from './openMenu'
import { openMenuSection, openSectionBogoWizard, type SectionTarget } from './openMenuSection'

jest.mock('../../platform/toasts', () => ({ showToast: jest.fn() }))
const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation()
beforeEach(() => jest.clearAllMocks())

const { menu = [], templates = [] } = menuFeed(outlets[0]).rows ?? {}
const start = (feedFlow: string) =>
  resetAppState({
    currentStoreData: { id: '421', feedFlow },
    menuFeedResponse: [
      ...menu,
      { sectionId: '99', viewType: 3, items: [] },
      { sectionId: '97', viewType: 3, items: [{ id: '1' }] },
    ],
    toppingList: templates,
  })

test.each<[SectionTarget, string, string, object]>([
  [{ sectionId: 13, sectionName: 'Pizzas' }, '0', 'ExploreMenuSectionsScreen', { sectionId: 13, apiDriven: false }],
  [{ slug: 'sides' }, '0', 'ExploreMenuSectionsScreen', { slug: 'sides', apiDriven: true, isPriceSlashView: false }],
  [{ sectionId: '13', viewType: 3 }, '0', 'ExploreMenuSectionsScreen', { viewType: 3 }],
  [{ sectionId: '11' }, '0', 'MenuToppingsWizardBogoSheetScreen', { menuItem: menu[0].items![0] }],
  [{ sectionId: '11' }, '1', 'MenuCategoryList', { sectionId: '11', comingfrom: 'menusection' }],
  [{ sectionId: '13', isPriceSlashView: true }, '1', 'ExploreMenuSectionsScreen', { isPriceSlashView: true }],
])('openMenuSection(%j) at an outlet with feedFlow %s opens %s', (target, feedFlow, route, parameters) => {
  start(feedFlow)
  openMenuSection(target)
  expect(navigate.mock.calls).toEqual([[route, expect.objectContaining(parameters)]])
})

test('openSectionBogoWizard opens the wizard with the section’s first item', () => {
  start('0')
  openSectionBogoWizard(11)
  const [, parameters] = navigate.mock.calls[0]
  expect(parameters).toMatchObject({ sectionData: [menu[0]], toppingsData: [{ minQty: 1 }, { minQty: 1 }] })
})

test.each([
  ['an empty section', '99', undefined, 1],
  ['a section whose items have no steps', '97', undefined, 1],
  ['an empty section, without a toast', '99', { showsEmptyToast: false }, 0],
  ['a section that is not on the menu', '98', { showsEmptyToast: false }, 1],
])('openSectionBogoWizard for %s opens nothing', (_, sectionId, options, toasts) => {
  start('0')
  openSectionBogoWizard(sectionId, options)
  expect(showToast).toHaveBeenCalledTimes(toasts)
  expect(navigate).not.toHaveBeenCalled()
})

test('openMenu opens the categories or the home screen’s tab', () => {
  start('1')
  openMenu()
  expect(navigate.mock.calls).toEqual([['MenuSectionTabV2', { origin: 'menu category', showToolbar: true }]])
  expect(getAppState().goToOrder).toBe(false)
  start('0')
  openMenu()
  expect(getAppState().goToOrder).toBe(true)
})
