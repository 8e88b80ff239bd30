import { onBackPress } from '../platform/backButton'

/** Answers false where the customer has to choose first. */
type CloseSheet = () => unknown

const openSheets: CloseSheet[] = []

/** What lies over the screens goes with the back button, and when a message or link leads elsewhere. */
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

/** A screen that opens by itself would lie below them. */
export function closeSheets() {
  for (const close of [...openSheets].reverse()) if (close() === false) return
}
