import type { OnStoredElsewhere } from './otherTabs.types'

export const onStoredElsewhere: OnStoredElsewhere = (key, listener) => {
  const report = (event: StorageEvent) => event.key === key && listener()
  window.addEventListener('storage', report)
  return () => window.removeEventListener('storage', report)
}
