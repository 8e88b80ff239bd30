import { useSyncExternalStore } from 'react'
import type { StoreData } from '../../records/outlet'
import { sameId } from '../../records/readers'
import { getFevoriteRequest, getFevoriteSuccess, PersistedStore } from '../storage/persistedStore'

export { getFevoriteRequest } from '../storage/persistedStore'

const MAX_FAVOURITES = 5
const favourites = () => PersistedStore.getState().fevoriteReducer.fevorites

/** Adds the outlet to the last five that the customer chose, the oldest first. */
export function addFavoriteOutlet(outlet: StoreData) {
  const listed = favourites()
  if (listed.some(({ id }) => sameId(id, outlet.id))) return
  // The store removes an outlet that it already has.
  if (listed.length >= MAX_FAVOURITES) PersistedStore.dispatch(getFevoriteSuccess(listed[0]))
  PersistedStore.dispatch(getFevoriteRequest(outlet))
}

export const useFavouriteOutlets = (): StoreData[] =>
  useSyncExternalStore(PersistedStore.subscribe, favourites, favourites)
