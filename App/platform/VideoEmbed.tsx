import { StyleSheet, View } from 'react-native'
import WebView from 'react-native-webview'
import { Config } from '../config/serviceUrls'
import { videoEmbedUrl } from './videoEmbedUrl'
import type { VideoEmbedProps } from './VideoEmbed.types'

/** A video of the video site. It lets every touch through, so that the page around it can be scrolled. */
export const VideoEmbed = ({ videoId, onReady, style }: VideoEmbedProps) => (
  <View style={[styles.view, style]}>
    <WebView
      // The player plays only for pages that say where they stand.
      source={{ uri: videoEmbedUrl(videoId), headers: { Referer: Config.BASE_DEEP_LINK } }}
      allowsInlineMediaPlayback
      mediaPlaybackRequiresUserAction={false}
      scrollEnabled={false}
      onLoad={onReady}
    />
  </View>
)

const styles = StyleSheet.create({ view: { overflow: 'hidden', pointerEvents: 'none' } })
