import type { ViewProps } from 'react-native'

export type MarqueeViewProps = Pick<ViewProps, 'style' | 'children'> & {
  /** How far it moves to the left. With 0 it doesn't move. */
  distance: number
  passDurationMs: number
  /** How long it rests before each run, in milliseconds */
  delay: number
  /** Moves back instead of starting over */
  bounce: boolean
}
