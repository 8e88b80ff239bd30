import type { OnForeground } from './appLifecycle.types'

export const onForeground: OnForeground = listener => {
  const report = () => listener(document.visibilityState === 'visible')
  document.addEventListener('visibilitychange', report)
  return () => document.removeEventListener('visibilitychange', report)
}
