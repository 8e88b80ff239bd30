export type PressTargetProps = {
  /** How far around the element presses count, in points */
  hitSlop?: number
  /** Looks disabled, but can be pressed */
  looksDisabled?: boolean
}
