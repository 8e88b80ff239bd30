import type { StyleProp, ViewStyle } from 'react-native'

export type VideoEmbedProps = {
  /** The video's id on the video site */
  videoId: string
  onReady?: () => void
  style?: StyleProp<ViewStyle>
}
