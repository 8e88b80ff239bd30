import {
  UPDATE_FILTER_ACTIVE_TAG_FILTERS,
  UPDATE_FILTER_EGG,
  UPDATE_FILTER_NON_VEG,
  UPDATE_FILTER_RATED_4_PLUS,
  UPDATE_FILTER_SORT_OPTION,
  UPDATE_FILTER_VEG,
} from '../../core/AppActionTypes'
import { dispatchAction, getAppState } from '../../core/AppContext'
import type { MenuFilterSelection } from './menuFilters'

/** Applies filters to all menu screens. Unchanged ones aren't dispatched, because each action rebuilds the lists. */
export function applyFilters(next: MenuFilterSelection) {
  const { showOnlyVeg, showOnlyNonVeg, showOnlyEgg, showOnlyRated4Plus, sortOption, activeDynamicTagFilters } = next
  const current = getAppState()
  if (showOnlyVeg !== current.filterShowOnlyVeg)
    dispatchAction({ type: UPDATE_FILTER_VEG, filterShowOnlyVeg: showOnlyVeg })
  if (showOnlyNonVeg !== current.filterShowOnlyNonVeg)
    dispatchAction({ type: UPDATE_FILTER_NON_VEG, filterShowOnlyNonVeg: showOnlyNonVeg })
  if (showOnlyEgg !== current.filterShowOnlyEgg)
    dispatchAction({ type: UPDATE_FILTER_EGG, filterShowOnlyEgg: showOnlyEgg })
  if (showOnlyRated4Plus !== current.filterShowOnlyRated4Plus)
    dispatchAction({ type: UPDATE_FILTER_RATED_4_PLUS, filterShowOnlyRated4Plus: showOnlyRated4Plus })
  if (sortOption !== current.filterSortOption)
    dispatchAction({ type: UPDATE_FILTER_SORT_OPTION, filterSortOption: sortOption })
  const tags = [activeDynamicTagFilters, current.activeDynamicTagFilters]
  if (tags[0] !== tags[1] && tags.some(chosen => Object.keys(chosen).length > 0))
    dispatchAction({ type: UPDATE_FILTER_ACTIVE_TAG_FILTERS, activeDynamicTagFilters })
}
