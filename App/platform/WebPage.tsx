import WebView from 'react-native-webview'
import { isOpenableUrl } from './isOpenableUrl'
import { openAddress } from './outsideLinks'
import type { WebPageProps } from './WebPage.types'

const isWeb = (address: string) => /^(?:https?:|about:)/i.test(address)

/** A page of the web inside the app */
export const WebPage = ({ uri, onAddress, onMessage, onLoaded, style }: WebPageProps) => (
  <WebView
    style={style}
    source={{ uri }}
    javaScriptEnabled
    originWhitelist={['*']}
    // Calls, chats and payment apps are opened by the phone.
    onShouldStartLoadWithRequest={({ url }) => {
      if (isWeb(url)) return true
      if (isOpenableUrl(url)) void openAddress(url)
      return false
    }}
    onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data)}
    onLoadEnd={({ nativeEvent }) => {
      onAddress?.(nativeEvent.url)
      if (!nativeEvent.loading) onLoaded?.()
    }}
  />
)
