/** The scrollable row under the mouse. Its position is relative to the edges of the app. */
export type HoveredRow = {
  left: number
  right: number
  middle: number
  hasMoreBefore: boolean
  hasMoreAfter: boolean
  /** Scrolls by most of the row's width, forwards with 1 and backwards with -1. */
  scrollPage: (way: 1 | -1) => void
}
