import type { ReactNode } from 'react'
import type { LoadState } from '../../services/api/useAsyncData'
import { LoadFailure } from './LoadFailure'

/** In the place of rows that aren't there: only a list that has come can say that it is empty. */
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
