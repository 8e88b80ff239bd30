import { StyleSheet, View } from 'react-native'
import type { LoopingAnimationProps } from './LoopingAnimation.types'
import { isMotionReduced } from './reducedMotion'

/** The browser moves it by itself: any other animation is drawn by the app, frame by frame, while it has work to do. */
export const LoopingAnimation = ({ moves, round, style, ...view }: LoopingAnimationProps) => (
  <View
    {...view}
    style={[
      style,
      !(moves === 'across' && isMotionReduced()) && [styles[moves], { animationDuration: `${round}ms` } as object],
    ]}
  />
)

const endless = (from: string, to: string): object => ({
  animationKeyframes: [{ from: { transform: from }, to: { transform: to } }],
  animationTimingFunction: 'linear',
  animationIterationCount: 'infinite',
})
const styles = StyleSheet.create({
  around: endless('rotate(0deg)', 'rotate(360deg)'),
  across: endless('translateX(-100%)', 'translateX(100%)'),
})
