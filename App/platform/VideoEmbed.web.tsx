/*
 * Shows an embedded video player in a frame that fills its parent. Presses go through it and the
 * Tab key skips it, so the page around it keeps both.
 */
import { StyleSheet, View } from 'react-native'
import { videoEmbedUrl } from './videoEmbedUrl'
import type { VideoEmbedProps } from './VideoEmbed.types'

export const VideoEmbed = ({ videoId, onReady, style }: VideoEmbedProps) => (
  <View style={[styles.view, style]}>
    <iframe
      title="Video"
      tabIndex={-1}
      allow="autoplay"
      src={videoEmbedUrl(videoId)}
      onLoad={onReady}
      style={fillParent}
    />
  </View>
)

const fillParent = { border: 0, width: '100%', height: '100%' }
const styles = StyleSheet.create({ view: { overflow: 'hidden', pointerEvents: 'none' } })
