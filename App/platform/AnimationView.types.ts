import type { AnimationObject } from 'lottie-react-native'
import type { StyleProp, ViewStyle } from 'react-native'

export type AnimationViewProps = {
  /** An animation of `Images`, or any Lottie document */
  source: AnimationObject
  loop?: boolean
  /** False shows the first frame; it starts once this turns true. */
  autoPlay?: boolean
  /** Fills the view and cuts what stands out; otherwise the whole picture fits inside. */
  cover?: boolean
  /** After the last frame, never while looping. Also when the animation can't be played: screens go on after it. */
  onEnd?: () => void
  style?: StyleProp<ViewStyle>
}
