import type { IsOffline, OnOnline } from './connection.types'

/** The phone's error message for the last request, or undefined if there was a response */
let lastFailure: string | undefined
const listeners = new Set<() => void>()

/** React Native can't tell whether the phone is online, so the app concludes it from its requests. */
export function recordRequestResult(failure?: string) {
  const isBack = lastFailure !== undefined && failure === undefined
  lastFailure = failure
  if (isBack) for (const listener of listeners) listener()
}

/** The messages of iPhones and of Android. All others mean that only the server can't be reached. */
export const isOffline: IsOffline = () => /appears to be offline|unable to resolve host/i.test(lastFailure ?? '')

export const onOnline: OnOnline = listener => {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}
