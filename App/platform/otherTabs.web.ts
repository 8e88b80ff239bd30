import type { WithTabLock, OnStorageFromOtherTab } from './otherTabs.types'

export const onStorageFromOtherTab: OnStorageFromOtherTab = (key, listener) => {
  const report = (event: StorageEvent) => event.key === key && listener()
  window.addEventListener('storage', report)
  return () => window.removeEventListener('storage', report)
}

/** A tab that the phone has put to sleep holds up the others no longer than this (ms). */
const LOCK_TIMEOUT_MS = 5000

export const withTabLock: WithTabLock = async work => {
  // Only pages that came over a safe connection have locks.
  if (!navigator.locks) return work()
  const waiting = new AbortController()
  const patience = setTimeout(() => waiting.abort(), LOCK_TIMEOUT_MS)
  let isTurn = false
  const start = () => {
    isTurn = true
    clearTimeout(patience)
    return work()
  }
  try {
    await navigator.locks.request('order', { signal: waiting.signal }, start)
  } catch (error) {
    if (isTurn) throw error
    await work()
  }
}
