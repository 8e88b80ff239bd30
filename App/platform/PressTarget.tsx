import type { PressTargetProps } from './PressTarget.types'

/** Phones do this themselves. */
export const PressTarget = (_props: PressTargetProps) => null
