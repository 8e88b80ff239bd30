import { whenSheetsAreClosed } from '../../core/openSheets'
import { stillCurrent } from '../api/replyGuards'

const lists = new Set<() => void>()

/** Registers a list. `keepPlace` is called right before rows change that the customer hasn't touched. */
export function registerList(keepPlace: () => void): () => void {
  lists.add(keepPlace)
  return () => void lists.delete(keepPlace)
}

/** Call it right before a change that could move the rows in the viewport. */
export function keepListsInPlace() {
  for (const keepPlace of lists) keepPlace()
}

/**
 * Runs a change of lists that the customer hasn't asked for. Open sheets belong to a row, so it waits until they are
 * closed. The change is dropped if outlet or customer change meanwhile.
 */
export function changeQuietly(change: () => void) {
  const isCurrent = stillCurrent()
  whenSheetsAreClosed(() => {
    if (!isCurrent()) return
    keepListsInPlace()
    change()
  })
}
