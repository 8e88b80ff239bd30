import { useSyncExternalStore } from 'react'
import type { StoreData } from '../../records/outlet'
import { sameId } from '../../records/readers'
import { getFevoriteRequest, getFevoriteSuccess, PersistedStore } from '../storage/persistedStore'

export { getFevoriteRequest } from '../storage/persistedStore'

const MAX_FAVOURITES = 5
const favourites = () => PersistedStore.getState().fevoriteReducer.fevorites

/** Keeps the outlet among the last five that the customer chose, oldest first. */
export function addFavoriteOutlet(outlet: StoreData) {
  const listed = favourites()
  if (listed.some(({ id }) => sameId(id, outlet.id))) return
  // The store takes an outlet out when it comes a second time.
  if (listed.length >= MAX_FAVOURITES) PersistedStore.dispatch(getFevoriteSuccess(listed[0]))
  PersistedStore.dispatch(getFevoriteRequest(outlet))
}

export const useFavouriteOutlets = (): StoreData[] =>
  useSyncExternalStore(PersistedStore.subscribe, favourites, favourites)
