import WebView from 'react-native-webview'
import { isOpenableUrl } from './isOpenableUrl'
import { openUrl } from './outsideLinks'
import type { WebPageProps } from './WebPage.types'

const isWeb = (url: string) => /^(?:https?:|about:)/i.test(url)

export const WebPage = ({ uri, onUrl, onMessage, onLoaded, style }: WebPageProps) => (
  <WebView
    style={style}
    source={{ uri }}
    javaScriptEnabled
    originWhitelist={['*']}
    // If this isn't set, Android gives pages the customer's position without asking.
    geolocationEnabled={false}
    // The phone itself opens calls, chats and payment apps.
    onShouldStartLoadWithRequest={({ url }) => {
      if (isWeb(url)) return true
      if (isOpenableUrl(url)) void openUrl(url)
      return false
    }}
    onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data)}
    onLoadEnd={({ nativeEvent }) => {
      onUrl?.(nativeEvent.url)
      if (!nativeEvent.loading) onLoaded?.()
    }}
  />
)
