export type PressTargetProps = {
  /** So many points around what is drawn belong to it, too. */
  hitSlop?: number
  /** It looks disabled, yet answers a press. */
  looksDisabled?: boolean
}
