import type { IsOffline, OnOnline } from './connection.types'

export const isOffline: IsOffline = () => !navigator.onLine

export const onOnline: OnOnline = listener => {
  addEventListener('online', listener)
  return () => removeEventListener('online', listener)
}
