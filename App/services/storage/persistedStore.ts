import { createStore, useStore } from '../../core/store'
import { showDialog } from '../../platform/dialogs'
import type { StoreData } from '../../records/outlet'
import { sameId } from '../../records/readers'
import { getData, storeData } from './storageHelpers'

// This store is restored before the first screen renders.

export const GET_FEVORITE_REQUEST = 'GET_FEVORITE_REQUEST'
export const GET_FEVORITE_SUCCESS = 'GET_FEVORITE_SUCCESS'
export const GET_FEVORITE_FAILURE = 'GET_FEVORITE_FAILURE'

type FevoriteAction =
  | { type: typeof GET_FEVORITE_REQUEST | typeof GET_FEVORITE_SUCCESS; data: StoreData }
  | { type: typeof GET_FEVORITE_FAILURE }
type PersistedState = { fevoriteReducer: { fevorites: StoreData[] } }

export const getFevoriteRequest = (data: StoreData): FevoriteAction => ({ type: GET_FEVORITE_REQUEST, data })
export const getFevoriteSuccess = (data: StoreData): FevoriteAction => ({ type: GET_FEVORITE_SUCCESS, data })
export const getFevoriteFail = (): FevoriteAction => ({ type: GET_FEVORITE_FAILURE })

/** Removes an outlet that is already in the list. */
function fevoriteReducer(state: PersistedState['fevoriteReducer'], action: FevoriteAction) {
  if (action.type !== GET_FEVORITE_SUCCESS) return state
  const { fevorites } = state
  const existing = fevorites.find(outlet => sameId(outlet.id, action.data.id))
  return { fevorites: existing ? fevorites.filter(outlet => outlet !== existing) : [...fevorites, action.data] }
}

const STORE_KEY = 'root'
const store = createStore<PersistedState & { isRestored: boolean }>({
  fevoriteReducer: { fevorites: [] },
  isRestored: false,
})

function dispatch(action: FevoriteAction) {
  const next: PersistedState = { fevoriteReducer: fevoriteReducer(store.state.fevoriteReducer, action) }
  if (next.fevoriteReducer !== store.state.fevoriteReducer) {
    store.set(next)
    void storeData(STORE_KEY, JSON.stringify(next))
  }
  if (action.type === GET_FEVORITE_REQUEST) toggleFavourite(action.data)
}

function toggleFavourite(outlet: StoreData) {
  try {
    dispatch(getFevoriteSuccess(outlet))
  } catch (error) {
    showDialog('', error instanceof Error ? error.message : String(error), [{ text: 'OK' }])
    dispatch(getFevoriteFail())
  }
}

async function restore() {
  try {
    const saved: PersistedState | null = JSON.parse((await getData(STORE_KEY)) ?? 'null')
    if (Array.isArray(saved?.fevoriteReducer?.fevorites)) store.set({ fevoriteReducer: saved.fevoriteReducer })
  } catch {
    // The list starts empty if the stored one can't be read.
  }
  store.set({ isRestored: true })
}

export const PersistedStore = {
  dispatch,
  getState: (): PersistedState => store.state,
  subscribe: store.subscribe,
  restored: restore(),
}

/** The app renders nothing until this is true. */
export const usePersistedStoreReady = () => useStore(store, ({ isRestored }) => isRestored)
