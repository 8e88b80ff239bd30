import { StyleSheet, View } from 'react-native'
import type { LoopingAnimationProps } from './LoopingAnimation.types'
import { isMotionReduced } from './reducedMotion'

/** The browser moves it by itself: any other animation is drawn by the app, frame by frame, while it has work to do. */
export const LoopingAnimation = ({ motion, durationMs, style, ...view }: LoopingAnimationProps) => (
  <View
    {...view}
    style={[
      style,
      !(motion === 'across' && isMotionReduced()) && [
        styles[motion],
        { animationDuration: `${durationMs}ms` } as object,
      ],
    ]}
  />
)

const loopTransform = (from: string, to: string): object => ({
  animationKeyframes: [{ from: { transform: from }, to: { transform: to } }],
  animationTimingFunction: 'linear',
  animationIterationCount: 'infinite',
})
const styles = StyleSheet.create({
  around: loopTransform('rotate(0deg)', 'rotate(360deg)'),
  across: loopTransform('translateX(-100%)', 'translateX(100%)'),
})
