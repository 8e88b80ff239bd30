import type { ReactNode } from 'react'
import type { ViewProps } from 'react-native'

export type LoopingAnimationProps = Pick<ViewProps, 'accessibilityRole' | 'accessibilityLabel' | 'style'> & {
  /**
   * Turns on the spot, or comes in from the left and leaves to the right. Only the first goes on for customers who want
   * less motion: it says that something happens.
   */
  motion: 'around' | 'across'
  /** Milliseconds that a round takes */
  durationMs: number
  children: ReactNode
}
