import { onBackPress } from '../platform/backButton'

/** Returns false if the sheet must stay open. */
type CloseSheet = () => unknown

const openSheets: CloseSheet[] = []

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
  }
}

/** Call it before a screen opens by itself: it would be below the sheets. */
export function closeSheets() {
  for (const close of [...openSheets].reverse()) if (close() === false) return
}
