import type { IsInForeground, IsOpened, OnForeground } from './appLifecycle.types'

export const isInForeground: IsInForeground = () => document.visibilityState === 'visible'

/** A hidden tab also starts if another tab restarts it. It would then change the outlet of the other. */
export const isOpened: IsOpened = isInForeground

export const onForeground: OnForeground = listener => {
  const report = () => listener(isInForeground())
  document.addEventListener('visibilitychange', report)
  return () => document.removeEventListener('visibilitychange', report)
}
