import { useEffect } from 'react'
import { createStore, useStore } from '../../core/store'
import type { LegacyArea } from '../../records/legacy'
import { getData, storeData } from './storageHelpers'

// Only the older pages know areas, which are parts of a city, so these are not in the app state.

export const UPDATE_CURRENT_AREA = 'update_current_area'
type AreaAction = { type: typeof UPDATE_CURRENT_AREA; currentAreaData: LegacyArea | null }

const KEY = 'area_data'
/** The chosen area: null if there is none, undefined until the stored one has been read */
const store = createStore<{ currentAreaData?: LegacyArea | null }>({})
const isAreaLoaded = () => store.state.currentAreaData !== undefined

export const dispatchArea = ({ currentAreaData }: AreaAction) => store.set({ currentAreaData })

export async function saveAreaData(area: LegacyArea): Promise<true> {
  await storeData(KEY, JSON.stringify(area))
  return true
}

export async function getAreaData(): Promise<LegacyArea | null> {
  const text = await getData(KEY)
  try {
    return JSON.parse(text ?? 'null')
  } catch {
    return null
  }
}

export function useCurrentArea(): LegacyArea | null | undefined {
  useEffect(() => {
    if (!isAreaLoaded()) void getAreaData().then(currentAreaData => isAreaLoaded() || store.set({ currentAreaData }))
  }, [])
  return useStore(store, ({ currentAreaData }) => currentAreaData)
}
