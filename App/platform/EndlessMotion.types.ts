import type { ReactNode } from 'react'
import type { ViewProps } from 'react-native'

export type EndlessMotionProps = Pick<ViewProps, 'accessibilityRole' | 'accessibilityLabel' | 'style'> & {
  /** Turns on the spot, or comes in from the left and leaves to the right. */
  moves: 'around' | 'across'
  /** Milliseconds that a round takes */
  round: number
  children: ReactNode
}
