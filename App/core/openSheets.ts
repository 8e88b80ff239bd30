import { onBackPress } from '../platform/backButton'
import { afterPaint } from './afterPaint'

/** Returns false if the sheet must stay open. */
type CloseSheet = () => unknown

const openSheets: CloseSheet[] = []
/** Work that waits until all sheets are closed */
let waitingWork: (() => void)[] = []

/** Registers a sheet, so that the back button, push messages and links close it. */
export function registerOpenSheet(close: CloseSheet): () => void {
  openSheets.push(close)
  const endBack = onBackPress(() => {
    close()
    return true
  })
  return () => {
    openSheets.splice(openSheets.indexOf(close), 1)
    endBack()
    if (waitingWork.length > 0) afterPaint(runWaitingWork)
  }
}

/** Runs the work as soon as no sheet is open: at once, or after the last one has closed. */
export function whenSheetsAreClosed(work: () => void) {
  if (openSheets.length > 0) waitingWork.push(work)
  else work()
}

function runWaitingWork() {
  const works = waitingWork
  waitingWork = []
  // A closing sheet can open another one.
  for (const work of works) whenSheetsAreClosed(work)
}

/** Call it before a screen opens by itself: it would be below the sheets. */
export function closeSheets() {
  for (const close of [...openSheets].reverse()) if (close() === false) return
}
