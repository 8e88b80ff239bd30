import { StyleSheet, View } from 'react-native'
import type { LoopingAnimationProps } from './LoopingAnimation.types'
import { isMotionReduced } from './reducedMotion'

/** The browser runs this animation by itself. The app would have to render any other, frame by frame. */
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
