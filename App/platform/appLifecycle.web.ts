import type { IsInForeground, IsOpened, OnForeground } from './appLifecycle.types'

export const isInForeground: IsInForeground = () => document.visibilityState === 'visible'

export const isOpened: IsOpened = () => true

export const onForeground: OnForeground = listener => {
  const report = () => listener(isInForeground())
  document.addEventListener('visibilitychange', report)
  return () => document.removeEventListener('visibilitychange', report)
}
