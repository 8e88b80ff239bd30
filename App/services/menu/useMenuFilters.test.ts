/*
 * Renders the filter hook twice over one app state, as two menu screens would, and checks what
 * each of them sees. Presses on chips must show up in both hooks at once. Choices in the sheet
 * stay in the hook that opened it until they are applied, and closing the sheet discards them.
 */
import { act, renderHook } from '@testing-library/react-native'
import { getAppState, resetAppState } from '../../core/AppContext'
import { useMenuFilters } from './useMenuFilters'

const spicy = { field: 'custom_tags', fieldType: 'array', value: 'Spicy' }

function openFilters() {
  resetAppState({ filterList: [{ name: 'Taste', list: [spicy] }] })
  const [menuTab, search] = [renderHook(useMenuFilters), renderHook(useMenuFilters)]
  // Read anew on each call, because every render returns a new `sheet` object, and null while the
  // sheet is closed.
  const sheet = () => menuTab.result.current.sheet!
  return { menuTab: menuTab.result, search: search.result, sheet }
}

test('a press on a chip filters all menu screens at once', () => {
  const { menuTab, search } = openFilters()
  act(() => menuTab.current.pressDiet('showOnlyVeg'))
  act(() => search.current.pressDiet('showOnlyNonVeg'))
  expect(getAppState()).toMatchObject({ filterShowOnlyVeg: false, filterShowOnlyNonVeg: true })
  // The second press starts from a selection that already holds veg, so a count of 1 shows that
  // non-veg replaced it.
  expect([menuTab.current.count, menuTab.current.selection]).toEqual([1, search.current.selection])
})

test('filters chosen in the sheet are applied by its button, and dropped when it is closed', () => {
  const { menuTab, search, sheet } = openFilters()
  const choose = () => {
    // Opening needs an `act` of its own: `sheet()` is null until the hook has rendered with the
    // draft.
    act(() => menuTab.current.openSheet())
    act(() => sheet().toggleVeg())
    act(() => sheet().toggleDynamicTagFilter('custom_tags', 'array', 'Spicy'))
    act(() => sheet().toggleRated4Plus())
    act(() => sheet().setSorting('rating_high_low'))
  }
  choose()
  expect(sheet()).toMatchObject({ showOnlyVeg: true, dynamicTagFilters: [spicy], topPicksSectionTitle: 'Taste' })
  act(() => sheet().closeFilterBottomSheet())
  expect([menuTab.current.sheet, menuTab.current.count]).toEqual([null, 0])

  choose()
  act(() => sheet().applyFilters())
  // The four are veg, the tag, the rating and the sorting.
  expect([menuTab.current.sheet, menuTab.current.count, search.current.count]).toEqual([null, 4, 4])

  act(() => menuTab.current.openSheet())
  act(() => sheet().resetAllFilters())
  expect([menuTab.current.sheet, search.current.count]).toEqual([null, 0])
})
