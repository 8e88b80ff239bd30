import type { ReactNode } from 'react'
import type { ViewProps } from 'react-native'

export type LoopingAnimationProps = Pick<ViewProps, 'accessibilityRole' | 'accessibilityLabel' | 'style'> & {
  /**
   * "around" rotates, "across" moves from left to right. With reduced motion only "around" continues, because it shows
   * that something is loading.
   */
  motion: 'around' | 'across'
  durationMs: number
  children: ReactNode
}
