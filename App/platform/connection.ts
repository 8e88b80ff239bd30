import type { IsOffline, OnOnline } from './connection.types'

/** What the phone has said of the last request, when that was lost */
let lastFailure: string | undefined
const listeners = new Set<() => void>()

/** React Native knows nothing of the phone's connection: what has become of the last request to the platform tells. */
export function recordRequestResult(failure?: string) {
  const isBack = lastFailure !== undefined && failure === undefined
  lastFailure = failure
  if (isBack) for (const listener of listeners) listener()
}

/** In the words of iPhones and of Android. All others mean that the platform can't be reached, or didn't answer. */
export const isOffline: IsOffline = () => /appears to be offline|unable to resolve host/i.test(lastFailure ?? '')

export const onOnline: OnOnline = listener => {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}
