import type { PressTargetProps } from './PressTarget.types'

/** Not needed on phones. */
export const PressTarget = (_props: PressTargetProps) => null
