import type { ViewProps } from 'react-native'

export type MarqueeViewProps = Pick<ViewProps, 'style' | 'children'> & {
  /** How far it runs to the left, again and again; with 0 it stands still. */
  distance: number
  /** Milliseconds that a pass takes */
  passDurationMs: number
  /** Milliseconds that it stands still before each pass */
  delay: number
  /** Runs back to its beginning instead of starting over */
  bounce: boolean
}
