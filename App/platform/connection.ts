import type { IsOffline, OnOnline } from './connection.types'

let isReached = true
const listeners = new Set<() => void>()

/** React Native knows nothing of the phone's connection: what has become of the last request tells. */
export function noteExchange(hasAnswer: boolean) {
  const isBack = hasAnswer && !isReached
  isReached = hasAnswer
  if (isBack) for (const listener of listeners) listener()
}

export const isOffline: IsOffline = () => !isReached

export const onOnline: OnOnline = listener => {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}
