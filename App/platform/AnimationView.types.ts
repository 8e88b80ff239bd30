import type { AnimationObject } from 'lottie-react-native'
import type { StyleProp, ViewStyle } from 'react-native'

export type AnimationViewProps = {
  /** An animation of `Images`, or any Lottie document */
  source: AnimationObject
  loop?: boolean
  /** If false, it shows the first frame and waits. */
  autoPlay?: boolean
  /** Fills the view and may be cut. Otherwise the whole animation fits inside. */
  cover?: boolean
  /** Called when the first frame is visible. Browsers may have to download the animation before. */
  onStart?: () => void
  /**
   * Called after the last frame, but never while looping. Also called if the animation can't be played, so that the
   * screen goes on.
   */
  onEnd?: () => void
  style?: StyleProp<ViewStyle>
}
