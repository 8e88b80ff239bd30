import type { ReactNode } from 'react'
import type { LoadState } from '../../services/api/useAsyncData'
import { LoadFailure } from './LoadFailure'

/** Shows nothing while the list is loading, and "Try Again" if it didn't load. */
export function EmptyList({
  list: { isLoading, hasFailed, load },
  children,
}: {
  list: LoadState
  children?: ReactNode
}) {
  if (isLoading) return null
  return hasFailed ? <LoadFailure onRetry={load} /> : children
}
