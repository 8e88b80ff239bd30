import { StyleSheet, View } from 'react-native'
import WebView from 'react-native-webview'
import { Config } from '../config/serviceUrls'
import { videoEmbedUrl } from './videoEmbedUrl'
import type { VideoEmbedProps } from './VideoEmbed.types'

/** Lets all touches through, so that the page around it can be scrolled. */
export const VideoEmbed = ({ videoId, onReady, style }: VideoEmbedProps) => (
  <View style={[styles.view, style]}>
    <WebView
      // The player refuses to play without a referrer.
      source={{ uri: videoEmbedUrl(videoId), headers: { Referer: Config.BASE_DEEP_LINK } }}
      allowsInlineMediaPlayback
      mediaPlaybackRequiresUserAction={false}
      scrollEnabled={false}
      onLoad={onReady}
    />
  </View>
)

const styles = StyleSheet.create({ view: { overflow: 'hidden', pointerEvents: 'none' } })
