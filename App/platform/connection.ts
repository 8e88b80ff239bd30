import type { IsOffline, OnOnline } from './connection.types'

/** What the phone has said of the last request, when that was lost */
let loss: string | undefined
const listeners = new Set<() => void>()

/** React Native knows nothing of the phone's connection: what has become of the last request to the platform tells. */
export function recordRequestResult(lostBecause?: string) {
  const isBack = loss !== undefined && lostBecause === undefined
  loss = lostBecause
  if (isBack) for (const listener of listeners) listener()
}

/** In the words of iPhones and of Android. All others mean that the platform can't be reached, or didn't answer. */
export const isOffline: IsOffline = () => /appears to be offline|unable to resolve host/i.test(loss ?? '')

export const onOnline: OnOnline = listener => {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}
