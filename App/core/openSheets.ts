import { onBackPress } from '../platform/backButton'

/** Answers false where the customer has to choose first. */
type Close = () => unknown

const open: Close[] = []

/** What lies over the screens goes with the back button, and when a message or link leads elsewhere. */
export function registerOpenSheet(close: Close): () => void {
  open.push(close)
  const endBack = onBackPress(() => {
    close()
    return true
  })
  return () => {
    open.splice(open.indexOf(close), 1)
    endBack()
  }
}

/** A screen that opens by itself would lie below them. */
export function closeSheets() {
  for (const close of [...open].reverse()) if (close() === false) return
}
