import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { getAppState, resetAppState } from '../../core/AppContext'
import { NavigationService } from '../../core/NavigationService'
import { showToast } from '../../platform/toasts'
import { MenuSectionTile } from './MenuSectionTile'

jest.mock('../../platform/toasts', () => ({ showToast: jest.fn() }))
const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation(() => {})
beforeEach(() => jest.clearAllMocks())

const drinks = { id: '21', sectionName: ' Drinks ' }
const offers = { id: '11', sectionName: 'Two for One', viewType: '3' }

test.each([
  ['a section', drinks, { feedFlow: '0' }, 'ExploreMenuSectionsScreen', { sectionId: '21', isPriceSlashView: false }],
  ['a section, where the menu opens by category', drinks, { feedFlow: '1' }, 'MenuCategoryList', { sectionId: '21' }],
  ['a two-for-one section', offers, { feedFlow: '1' }, 'MenuToppingsWizardBogoSheetScreen', {}],
])('a press on %s opens its screen', (_case, item, outlet, route, params) => {
  const items = [{ id: '1101', wizardSteps: [{}, {}] }]
  resetAppState({ currentStoreData: outlet, menuFeedResponse: [{ sectionId: 11, items }] })
  render(<MenuSectionTile item={item} />)
  fireEvent.press(screen.getByText(item.sectionName.trim()))
  expect(navigate).toHaveBeenCalledWith(route, expect.objectContaining(params))
  expect(getAppState().scrollSectionId).toBe(item.id)
})

test('a two-for-one collection that isn’t on the menu shows "Out of Stock"', () => {
  resetAppState({ menuFeedResponse: [{ sectionId: 11 }] })
  render(<MenuSectionTile collections item={{ id: '5', collectionName: 'Pairs', viewType: 3 }} />)
  fireEvent.press(screen.getByText('Pairs'))
  expect(showToast).toHaveBeenCalledWith('Out of Stock')
  expect(navigate).not.toHaveBeenCalled()
})

test('a line of the list expands, and a press on one of its items reports that item', () => {
  const subSection = [
    { id: 1, itemName: 'Cola' },
    { id: 2, itemName: 'Tea' },
  ]
  const item = { ...drinks, itemCount: 7, subSection }
  const onExpand = jest.fn()
  const onItemClick = jest.fn()
  const line = { displayType: 'listview' as const, item, onItemClick, onExpand }
  render(<MenuSectionTile {...line} />)
  fireEvent.press(screen.getByText(' Drinks '))
  expect([onExpand.mock.calls.length, onItemClick.mock.calls, screen.queryByText('Tea')]).toEqual([1, [], null])
  act(() => screen.rerender(<MenuSectionTile {...line} isExpanded />))
  fireEvent.press(screen.getByText('Tea'))
  expect(onItemClick).toHaveBeenCalledWith(item, 1, subSection[1])
})
