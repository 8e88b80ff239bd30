import { useMemo, useState } from 'react'
import { showEggFilter } from '../../config/flags'
import { useAppState } from '../../core/AppContext'
import type { FilterTag, MenuSortOption } from '../../records/menu'
import { chooseFilters } from './chosenFilters'
import {
  countFilters,
  type DietFlag,
  type MenuFilterSelection,
  noFilters,
  pickTagFilterGroup,
  toggleDiet,
  toggleRated,
  toggleSort,
  toggleTag,
} from './menuFilters'

/** The filters in force. They stand in the app state, so a choice on one menu screen holds on all of them. */
function useChosenFilters(): MenuFilterSelection {
  const showOnlyVeg = useAppState(state => state.filterShowOnlyVeg)
  const showOnlyNonVeg = useAppState(state => state.filterShowOnlyNonVeg)
  const showOnlyEgg = useAppState(state => state.filterShowOnlyEgg)
  const showOnlyRated4Plus = useAppState(state => state.filterShowOnlyRated4Plus)
  const sortOption = useAppState(state => state.filterSortOption)
  const activeDynamicTagFilters = useAppState(state => state.activeDynamicTagFilters)
  return useMemo(
    () => ({ showOnlyVeg, showOnlyNonVeg, showOnlyEgg, showOnlyRated4Plus, sortOption, activeDynamicTagFilters }),
    [showOnlyVeg, showOnlyNonVeg, showOnlyEgg, showOnlyRated4Plus, sortOption, activeDynamicTagFilters],
  )
}

/** What a menu screen filters by. Chips act at once; the sheet edits a copy, which counts when it is applied. */
export function useMenuFilters() {
  const selection = useChosenFilters()
  const filterList = useAppState(state => state.filterList)
  const [pending, setPending] = useState<MenuFilterSelection | null>(null)

  const edit = (press: (shown: MenuFilterSelection) => MenuFilterSelection) =>
    setPending(shown => shown && press(shown))
  function finish(chosen: MenuFilterSelection) {
    setPending(null)
    chooseFilters(chosen)
  }

  return {
    selection,
    count: countFilters(selection),
    pressDiet: (flag: DietFlag) => chooseFilters(toggleDiet(selection, flag)),
    pressSort: (option: MenuSortOption) => chooseFilters(toggleSort(selection, option)),
    openSheet: () => setPending(selection),
    /** What `FilterSortBottomSheet` is drawn with while it is open. */
    sheet: pending && {
      ...pending,
      showFilterBottomSheet: true,
      closeFilterBottomSheet: () => setPending(null),
      setSorting: (option: MenuSortOption) => edit(shown => toggleSort(shown, option)),
      toggleVeg: () => edit(shown => toggleDiet(shown, 'showOnlyVeg')),
      toggleNonVeg: () => edit(shown => toggleDiet(shown, 'showOnlyNonVeg')),
      toggleEgg: () => edit(shown => toggleDiet(shown, 'showOnlyEgg')),
      toggleRated4Plus: () => edit(toggleRated),
      toggleDynamicTagFilter: (
        field: FilterTag['field'],
        fieldType: FilterTag['fieldType'],
        value: FilterTag['value'],
      ) => edit(shown => toggleTag(shown, { field, fieldType, value })),
      showEggFilter,
      dynamicTagFilters: pickTagFilterGroup(filterList).tags,
      topPicksSectionTitle: pickTagFilterGroup(filterList).title,
      applyFilters: () => finish(pending),
      resetAllFilters: () => finish(noFilters),
    },
  }
}
