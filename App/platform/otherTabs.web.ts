import type { WithTabLock, OnStorageFromOtherTab } from './otherTabs.types'

export const onStorageFromOtherTab: OnStorageFromOtherTab = (key, listener) => {
  const report = (event: StorageEvent) => event.key === key && listener()
  window.addEventListener('storage', report)
  return () => window.removeEventListener('storage', report)
}

/** Longer than a request may take. A tab that has the lock even longer was suspended by the phone. */
const LOCK_TIMEOUT_MS = 20_000

export const withTabLock: WithTabLock = async <Result>(work: () => Promise<Result>) => {
  // Browsers offer locks to pages from https only.
  if (!navigator.locks) return work()
  let result: Promise<Result> | undefined
  const start = () => (result = work())
  const waiting = new AbortController()
  const timer = setTimeout(() => waiting.abort(), LOCK_TIMEOUT_MS)
  try {
    await navigator.locks.request('order', { signal: waiting.signal }, () => {
      clearTimeout(timer)
      return start()
    })
  } catch {
    // The wait has ended, or another tab has taken the lock away from this one: the work then goes on.
    if (!result) await navigator.locks.request('order', { steal: true }, start).catch(() => {})
  }
  return result ?? work()
}
