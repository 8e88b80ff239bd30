import { useSyncExternalStore } from 'react'
import type { LegacyArea } from '../../records/legacy'
import { getData, storeData } from './storageHelpers'

// The older pages are about one part of a city. It has a store of its own, since nobody else asks for it.

export const UPDATE_CURRENT_AREA = 'update_current_area'
type AreaAction = { type: typeof UPDATE_CURRENT_AREA; currentAreaData: LegacyArea | null }

const KEY = 'area_data'
let currentAreaData: LegacyArea | null = null
let isRestored = false
const listeners = new Set<() => void>()

export function dispatchArea(action: AreaAction) {
  currentAreaData = action.currentAreaData
  isRestored = true
  for (const listener of listeners) listener()
}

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

function subscribe(listener: () => void) {
  listeners.add(listener)
  if (!isRestored)
    void getAreaData().then(area => isRestored || dispatchArea({ type: UPDATE_CURRENT_AREA, currentAreaData: area }))
  return () => void listeners.delete(listener)
}

/** The chosen area; null while none is, undefined until that is known. */
export const useCurrentArea = (): LegacyArea | null | undefined =>
  useSyncExternalStore(subscribe, () => (isRestored ? currentAreaData : undefined))
