/*
 * Gives menu screens the shared filters and the handlers that change them. The active filters live
 * in the app state, so a change made through one user of the hook reaches the others. The draft of
 * the sheet is local state of the hook instead: it is filled when the sheet opens, changed by the
 * toggles, and either handed to `applyFilters` or thrown away. A draft of null means that the
 * sheet is closed.
 */
import { useMemo, useState } from 'react'
import { showEggFilter } from '../../config/flags'
import { useAppState } from '../../core/AppContext'
import type { FilterTag, MenuSortOption } from '../../records/menu'
import { applyFilters } from './applyFilters'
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

/** Returns the active filters. All menu screens share them. */
function useActiveFilters(): MenuFilterSelection {
  const showOnlyVeg = useAppState(state => state.filterShowOnlyVeg)
  const showOnlyNonVeg = useAppState(state => state.filterShowOnlyNonVeg)
  const showOnlyEgg = useAppState(state => state.filterShowOnlyEgg)
  const showOnlyRated4Plus = useAppState(state => state.filterShowOnlyRated4Plus)
  const sortOption = useAppState(state => state.filterSortOption)
  const activeDynamicTagFilters = useAppState(state => state.activeDynamicTagFilters)
  // Keeps the same object until one of the six values changes, so that it can serve as a
  // dependency or prop without causing needless work.
  return useMemo(
    () => ({ showOnlyVeg, showOnlyNonVeg, showOnlyEgg, showOnlyRated4Plus, sortOption, activeDynamicTagFilters }),
    [showOnlyVeg, showOnlyNonVeg, showOnlyEgg, showOnlyRated4Plus, sortOption, activeDynamicTagFilters],
  )
}

/** Chips change the filters at once. The sheet changes a copy until "Apply" is pressed. */
export function useMenuFilters() {
  const selection = useActiveFilters()
  const filterList = useAppState(state => state.filterList)
  const [draft, setDraft] = useState<MenuFilterSelection | null>(null)

  // The updater form lets two presses before the next render build on each other. If the draft is
  // already null, it stays null, so a late press can't open the sheet again.
  const edit = (press: (current: MenuFilterSelection) => MenuFilterSelection) =>
    setDraft(current => current && press(current))
  function applyAndClose(chosen: MenuFilterSelection) {
    setDraft(null)
    applyFilters(chosen)
  }

  return {
    selection,
    count: countFilters(selection),
    // Starts from the active filters, not from the draft, so choices still pending in the sheet
    // aren't applied along with a chip.
    pressDiet: (flag: DietFlag) => applyFilters(toggleDiet(selection, flag)),
    pressSort: (option: MenuSortOption) => applyFilters(toggleSort(selection, option)),
    // The draft starts with what is active now. Filters that change while the sheet is open don't
    // reach it.
    openSheet: () => setDraft(selection),
    /** Props of `FilterSortBottomSheet` while it is open, else null. */
    sheet: draft && {
      ...draft,
      showFilterBottomSheet: true,
      closeFilterBottomSheet: () => setDraft(null),
      setSorting: (option: MenuSortOption) => edit(current => toggleSort(current, option)),
      toggleVeg: () => edit(current => toggleDiet(current, 'showOnlyVeg')),
      toggleNonVeg: () => edit(current => toggleDiet(current, 'showOnlyNonVeg')),
      toggleEgg: () => edit(current => toggleDiet(current, 'showOnlyEgg')),
      toggleRated4Plus: () => edit(toggleRated),
      toggleDynamicTagFilter: (
        field: FilterTag['field'],
        fieldType: FilterTag['fieldType'],
        value: FilterTag['value'],
      ) => edit(current => toggleTag(current, { field, fieldType, value })),
      showEggFilter,
      dynamicTagFilters: pickTagFilterGroup(filterList).tags,
      topPicksSectionTitle: pickTagFilterGroup(filterList).title,
      applyFilters: () => applyAndClose(draft),
      // Unlike the toggles, this takes effect at once and closes the sheet, whatever the draft
      // holds.
      resetAllFilters: () => applyAndClose(noFilters),
    },
  }
}
