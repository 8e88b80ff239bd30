/** A row that goes on to the left or right, where a mouse stands on it. Its place is counted from the app's corner. */
export type HoveredRow = {
  left: number
  right: number
  middle: number
  hasMoreBefore: boolean
  hasMoreAfter: boolean
  /** On by most of its width; backwards with -1 */
  scrollPage: (way: 1 | -1) => void
}
