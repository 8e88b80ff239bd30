import type { IsOpened, OnForeground } from './appLifecycle.types'

export const isOpened: IsOpened = () => true

export const onForeground: OnForeground = listener => {
  const report = () => listener(document.visibilityState === 'visible')
  document.addEventListener('visibilitychange', report)
  return () => document.removeEventListener('visibilitychange', report)
}
